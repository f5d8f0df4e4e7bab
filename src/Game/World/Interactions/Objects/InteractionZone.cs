namespace Korrin.World;

/// Reports when the player enters or leaves the trigger around an interactable, also when another hero replaces the player's.
internal sealed class InteractionZone
{
    private readonly PlayerPresence _presence;

    public InteractionZone(IInteractableObject owner, SceneObject trigger, ISignalObserver signalObserver, IPlayerProvider playerProvider)
    {
        _presence = new(trigger, playerProvider);
        _presence.Entered += unit => signalObserver.Fire(new UnitEnterToInteractionZoneSignal(unit, owner));
        _presence.Left += unit => signalObserver.Fire(new UnitLeaveInteractionZoneSignal(unit, owner));
    }

    public void Enter(SceneObject other) => _presence.Enter(other);

    public void Exit(SceneObject other) => _presence.Exit(other);

    /// Ends the player's visit, for an interactable that is switched off.
    public void Close() => _presence.Close();

    public void Forget() => _presence.Forget();
}
