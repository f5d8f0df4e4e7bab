namespace Korrin.UI.ViewMediators;

/// Shows the result of each hit over the unit that was hit.
public sealed class CombatMessagesViewMediator(
    IWindowModelsFactory windowModelsFactory,
    ICombatMessagesReceiver messagesReceiver,
    IConfigProviderService configProviderService,
    ICombatMessageService combatMessageService
) : IViewMediator, INeedInitialize
{
    /// Metres from the chest of the unit that was hit, towards the side away from the attacker, so that faces stay free.
    private const float Aside = 0.9f;
    private const float Above = 0.3f;

    /// Metres. Hits between other units farther away are not shown: they would only cover the mark that leads there.
    private const float Farthest = 45;

    private readonly List<CombatMessageViewModel> _cachedDamageViewModels = [];
    private readonly List<CombatMessageViewModel> _cachedMissViewModels = [];
    private readonly List<CombatMessageViewModel> _cachedBlockViewModels = [];
    private CombatMessagesViewModel _combatViewModel = null!;
    private bool _isShown;

    private CombatMessagesViewSettings MessagesViewSettings => field ??= configProviderService.Get<CombatMessagesViewSettings>() ?? new();

    public void Initialize() => _combatViewModel = windowModelsFactory.BuildFor<CombatMessagesViewModel>(this);

    public void Enable()
    {
        if (_isShown)
            return;
        _combatViewModel.Show.Execute(null);
        messagesReceiver.OnMessageReceived += HandleMessage;
        _isShown = true;
    }

    /// Texts that are visible already finish their animation.
    public void Disable()
    {
        messagesReceiver.OnMessageReceived -= HandleMessage;
        _isShown = false;
    }

    private void HandleMessage(CombatMessageData message)
    {
        var unit = message.Handler;
        if (!combatMessageService.IsEnabled || !unit.IsExist || MessagesViewSettings.GetViewSettings(message.Condition) is not { } look)
            return;
        // A unit in a cinematic is not really attacked, so misses are not shown.
        if (message.Condition.CombatMessageType == CombatMessageType.Miss && unit.HasAttribute(UnitAttributesUtility.CinematicPlaying))
            return;
        var place = unit.Animator.Bones.GetBone(MessagesViewSettings.SpawnLabelOnUnitBone).Position;
        if (
            message.Sender?.IsPlayer() != true
            && Graphics.MainCamera is { } camera
            && Vector3.Distance(camera.Transform.Position, place) > Farthest
        )
            return;
        var way = unit.Body.ColliderCenter - (message.Sender?.Body.ColliderCenter ?? unit.Body.ColliderCenter);
        var label = ConstructMessageViewModel(message.Condition.CombatMessageType);
        if (label is MissCombatMessageViewModel miss)
            miss.HasLanded.Value = HasLanded(message);
        label.Setup.Execute(
            look,
            message.Condition.UnitReceiver == UnitTeam.Player ? -message.Value : message.Value,
            place + Beside(way) * Aside + Vector3.Up * Above,
            way.Normalized
        );
        label.Move.Execute();
    }

    /// False for heroes, who avoid the hit while they are invulnerable, and for messages that a unit sends about itself.
    private static bool HasLanded(CombatMessageData message) =>
        message.Handler != message.Sender
        && message.Condition.UnitReceiver != UnitTeam.Player
        && message.Handler.HasAttribute(UnitAttributesUtility.Invulnerable)
        && !message.Handler.HasAttribute(UnitAttributesUtility.Evading);

    private static Vector3 Beside(Vector3 way)
    {
        var right = Graphics.MainCamera?.Transform.Right ?? Vector3.Zero;
        return Vector3.Dot(way, right) < 0 ? -right : right;
    }

    private CombatMessageViewModel ConstructMessageViewModel(CombatMessageType type) =>
        type switch
        {
            CombatMessageType.Miss => Take<MissCombatMessageViewModel>(_cachedMissViewModels),
            CombatMessageType.Block => Take<BlockCombatMessageViewModel>(_cachedBlockViewModels),
            _ => Take<DamageCombatMessageViewModel>(_cachedDamageViewModels),
        };

    private CombatMessageViewModel Take<T>(List<CombatMessageViewModel> cache)
        where T : CombatMessageViewModel, new()
    {
        foreach (var known in cache)
        {
            if (!known.IsPooled)
                continue;
            known.IsPooled = false;
            return known;
        }
        var added = new T();
        cache.Add(added);
        _combatViewModel.Items.Add(added);
        return added;
    }
}
