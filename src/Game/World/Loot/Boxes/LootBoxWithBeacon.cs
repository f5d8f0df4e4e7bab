namespace Korrin.World;

/// A container with a beam of light that is visible from afar while it can be opened.
public abstract class LootBoxWithBeacon : BaseLootBoxObject
{
    public SceneObject? Beacon { get; init; }

    public override void ToggleBlockerVisuals(bool isEnabled)
    {
        base.ToggleBlockerVisuals(isEnabled);
        Beacon?.IsActive = !isEnabled;
    }

    public override void SetCollected()
    {
        base.SetCollected();
        ShowBeacon();
    }

    protected override void OnEnabled()
    {
        ShowBeacon();
        SignalBus.Subscribe<GameplayLoopStartedSignal>(ShowBeacon);
    }

    protected override void OnDisabled() => SignalBus.Unsubscribe<GameplayLoopStartedSignal>(ShowBeacon);

    private void ShowBeacon() => Beacon?.IsActive = !IsCollected && !IsBlocked;
}
