namespace Korrin.World;

/// Tells when the player comes into a trigger around somebody or something and leaves it, also when another hero takes their place.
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

    /// Ends the player's visit: nobody stands at what is switched off.
    public void Close() => _presence.Close();

    public void Forget() => _presence.Forget();
}
