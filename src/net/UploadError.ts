import type { UploadScene } from './uploadScenes';

export type UploadStep = 'validate' | 'presign' | 'put' | 'confirm';

/** A failed upload: what went wrong, for which scene and at which step. */
export class UploadError extends Error {
  override name = 'UploadError';

  constructor(
    readonly step: UploadStep,
    readonly code: string,
    readonly scene: UploadScene,
    message: string,
    override readonly cause?: unknown,
  ) {
    super(message);
  }
}

type Details = [code: string, scene: UploadScene, message: string, cause?: unknown];

export class UploadValidationError extends UploadError {
  override name = 'UploadValidationError';
  constructor(...details: Details) {
    super('validate', ...details);
  }
}

export class UploadPresignError extends UploadError {
  override name = 'UploadPresignError';
  constructor(...details: Details) {
    super('presign', ...details);
  }
}

export class UploadPutError extends UploadError {
  override name = 'UploadPutError';
  constructor(...details: Details) {
    super('put', ...details);
  }
}

export class UploadConfirmError extends UploadError {
  override name = 'UploadConfirmError';
  constructor(...details: Details) {
    super('confirm', ...details);
  }
}
