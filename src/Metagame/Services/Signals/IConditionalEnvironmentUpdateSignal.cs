namespace Korrin.Common.Metagame.Services;

/// Something has changed that things in the streets may depend on.
public interface IConditionalEnvironmentUpdateSignal;
