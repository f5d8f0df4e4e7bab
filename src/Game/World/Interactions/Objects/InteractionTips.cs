namespace Korrin.World;

/// What a thing needs.
public enum InteractionTipType
{
    AttackSkill,
    LevaraSkill,
    RepellaSkill,
    ScindraSkill,
    AttiraSkill,
    NightRequired,
    FirefliesRequired,
}

public sealed record InteractionTipEntryConfig
{
    public InteractionTipType Type { get; init; }
    public required Sprite Sprite { get; init; }
}

public interface IInteractionTipConfigurations
{
    Sprite GetSprite(InteractionTipType tip);
}

public sealed class InteractionTipConfigurations : Asset, IInteractionTipConfigurations
{
    /// The picture for kinds without an entry of their own.
    public required InteractionTipEntryConfig DefaultConfig { get; init; }
    public IReadOnlyList<InteractionTipEntryConfig> Entries { get; init; } = [];

    public Sprite GetSprite(InteractionTipType tip) => (Entries.FirstOrDefault(entry => entry.Type == tip) ?? DefaultConfig).Sprite;
}

/// A small sign beside a thing that shows what it needs. It faces the camera, and is hidden while the player fights, watches a scene or a talk,
/// or is too far away to read it.
public sealed class SpriteInteractionTipController : SceneComponent
{
    /// How fast a detached sign follows its thing: the share of the remaining way, a second.
    private const float Haste = 20;

    /// Metres from the camera.
    private const float Readable = 30;

    private IInteractionTipConfigurations? _configurations;
    private Transform? _parent;
    private Vector3 _parentOffset;
    private Vector3 _size;
    private IPlayerProvider? _player;
    private WatchedScenes? _watched;

    /// The sign stays upright.
    public bool LockYRotation { get; init; } = true;
    public required Billboard Sprite { get; init; }
    public InteractionTipType Tip { get; set; }

    /// The text below the picture; null for none.
    public LocalizedLabel? Text { get; init; }

    /// The skill that the thing needs. For heroes with this skill the text names it; others see what they lack.
    public ActiveSkillModel? Spell { get; init; }

    /// Whether the button has to be held instead of pressed.
    public bool IsHold { get; init; }

    /// Whether the sign follows its thing with a delay instead of being attached to it.
    public bool DetachFromParent { get; init; }

    public void Construct(IInteractionTipConfigurations configurations, IPlayerProvider player, WatchedScenes watched)
    {
        _configurations = configurations;
        _player = player;
        _watched = watched;
        UpdateTipSprite(Tip);
    }

    public void UpdateTipSprite(InteractionTipType tipType)
    {
        Tip = tipType;
        if (_configurations is not null)
            Sprite.Sprite = _configurations.GetSprite(tipType);
    }

    protected override void OnStarted()
    {
        Text?.SceneObject.IsActive = true;
        Say();
        _size = Transform.LocalScale;
        if (!DetachFromParent || Transform.Parent is not { } parent)
            return;
        _parent = parent;
        _parentOffset = Transform.Position - parent.Position;
        Transform.AttachTo(null);
        _size = Transform.LocalScale;
    }

    protected override void OnLateFrame()
    {
        Say();
        if (DetachFromParent && _parent is { } parent)
        {
            if (!parent.IsAlive)
            {
                SceneObject.Destroy();
                return;
            }
            Transform.Position = Vector3.Lerp(Transform.Position, parent.Position + _parentOffset, (Clock.Delta * Haste).Clamped01);
        }
        Transform.LocalScale = _size * WorldSpaceIndicator.SizeAt(Transform.Position);
        if (Graphics.MainCamera is not { } camera)
            return;
        var way = camera.Transform.Position - Transform.Position;
        // What has to be struck can be part of the fight.
        var isInWay = Tip != InteractionTipType.AttackSkill && _player?.Unit is { State.InBattle.CurrentValue: true };
        var isRead = _watched is not { IsWatching: true } && !isInWay && way.Length() < Readable;
        foreach (var part in Transform.Children)
            part.SceneObject.IsActive = isRead;
        // The sign's forward direction points away from the camera, because the picture is on its back.
        Transform.Rotation = Quaternion.Look(-(LockYRotation ? way.Flat : way));
    }

    private void Say()
    {
        if (Text is null)
            return;
        var isKnown = Spell is not null && _player?.Unit?.CombatManager.ActiveSkills?.Has(Spell) == true;
        var term =
            isKnown ? $"skill/{Spell!.Key}"
            : IsHold ? "tip/Hold"
            : "tip/Use";
        if (Text.Term != term)
            Text.Term = term;
    }
}
