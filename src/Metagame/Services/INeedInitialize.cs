namespace Korrin.Common.Metagame.Services;

/// Begins once the saved game is loaded.
public interface INeedInitialize
{
    void Initialize();
}
