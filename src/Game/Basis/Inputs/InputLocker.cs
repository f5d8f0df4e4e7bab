namespace Korrin.Infrastructure;

/// Keeps every pointer away from the interface while something must not be interrupted.
public sealed class InputLocker
{
    public void Lock() => Ui.IsOn = false;

    public void Unlock() => Ui.IsOn = true;
}
