/*
 * Turns combat messages into moving labels while the view is enabled. HandleMessage drops a
 * message unless the service is on, the unit exists and the settings have a look for its
 * condition. Otherwise it takes a label view model by message type, sets it up at a bone of the
 * unit and starts its move. Initialize must run before Enable, which already uses the shared view
 * model.
 */
namespace Korrin.UI.ViewMediators;

/// Shows the result of each hit over the unit that was hit.
public sealed class CombatMessagesViewMediator(
    IWindowModelsFactory windowModelsFactory,
    ICombatMessagesReceiver messagesReceiver,
    IConfigProviderService configProviderService,
    ICombatMessageService combatMessageService
) : IViewMediator, INeedInitialize
{
    /// <summary>
    /// Labels are kept apart by kind, because Take&lt;T&gt; returns a free entry of its list
    /// without checking that it is a T.
    /// </summary>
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
        var label = ConstructMessageViewModel(message.Condition.CombatMessageType);
        // Setup has to fill the label before Move starts it. A value of 25 is passed as -25 when
        // the receiver is on the Player team, otherwise as 25. Without a sender, the direction is
        // measured from Vector3.Zero.
        label.Setup.Execute(
            look,
            message.Condition.UnitReceiver == UnitTeam.Player ? -message.Value : message.Value,
            unit.Animator.Bones.GetBone(MessagesViewSettings.SpawnLabelOnUnitBone).Position,
            (unit.Body.ColliderCenter - (message.Sender?.Body.ColliderCenter ?? Vector3.Zero)).Normalized
        );
        label.Move.Execute();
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
        // Only a new label joins Items, since a reused one is still there. With two labels of a
        // kind in use, a third hit adds one more.
        _combatViewModel.Items.Add(added);
        return added;
    }
}
