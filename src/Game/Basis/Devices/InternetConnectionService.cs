/*
 * Takes the network's state from App.IsOnline unless a cheat fixes the answer; a wait checks the
 * same property, so an override reaches it too.
 */
namespace Korrin.Infrastructure;

public sealed class InternetConnectionService : IInternetConnectionService, IInternetConnectionCheatService
{
    /// <summary>
    /// Answers "is there no internet?", hence false for always on.
    /// </summary>
    private bool? _overrideValue;

    public bool IsNoInternet => _overrideValue ?? !App.IsOnline;

    public async Task WaitForInternetConnection(CancellationToken cancellationToken) =>
        await Wait.While(() => IsNoInternet).With(cancellationToken);

    public void OverrideAlwaysOn() => _overrideValue = false;

    public void OverrideAlwaysOff() => _overrideValue = true;

    public void ResetOverride() => _overrideValue = null;
}
