namespace Korrin.Missions;

/// Opens where an enemy is about to appear, and closes afterwards.
public sealed class ArenaPortal : SceneComponent
{
    private readonly CoroutineContainer _coroutineContainer = new();
    private EffectsPoolsManger _effectsPoolsManger = null!;
    private EffectPoolableElement? _arenaPortal;
    private Tween _size;

    /// The offset of the portal's middle.
    public Vector3 SpawnPosition { get; init; } = new(0, 2.65f, 0);
    public EffectId PortalEffectId { get; init; } = new("FX_Portal");

    /// Seconds between the beginning of the opening and the beginning of the closing, and the seconds that each of the two takes.
    public float ActivePortalDuration { get; init; } = 1;
    public float AppearDuration { get; init; } = 1;
    public bool IsPortalActive { get; private set; }

    public void Construct(EffectsPoolsManger effectsPoolsManger) => _effectsPoolsManger = effectsPoolsManger;

    public void OpenArenaPortal()
    {
        Close();
        _arenaPortal = _effectsPoolsManger.RetrieveElement<EffectPoolableElement, ArenaPortal>(
            PortalEffectId,
            this,
            static (effect, portal) =>
            {
                effect.Lifetime = -1;
                effect.Transform.AttachTo(portal.Transform, Place.At(portal.SpawnPosition));
                effect.Transform.LocalScale = Vector3.Zero;
            }
        );
        if (_arenaPortal is not { } opened)
            return;
        IsPortalActive = true;
        _coroutineContainer.Start(OpenAndClose(opened.Transform));
    }

    protected override void OnDisabled() => Close();

    private Routine OpenAndClose(Transform portal)
    {
        _size = Tween.Scale(portal, Vector3.One, AppearDuration).With(Ease.BackOut).TiedTo(portal);
        yield return Wait.Seconds(ActivePortalDuration);
        _size.Stop();
        _size = Tween.Scale(portal, Vector3.Zero, AppearDuration).With(Ease.BackIn).TiedTo(portal);
        yield return Wait.Seconds(AppearDuration);
        Close();
    }

    private void Close()
    {
        IsPortalActive = false;
        _coroutineContainer.Stop();
        _size.Stop();
        if (_arenaPortal is { IsAlive: true } portal)
        {
            portal.Transform.LocalScale = Vector3.One;
            portal.ReturnElement();
        }
        _arenaPortal = null;
    }
}
