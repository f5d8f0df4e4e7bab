using R3;

namespace Korrin.World;

/// The interaction starts by itself as soon as it is possible.
public sealed record InstantInteractableTriggerMethodConfig : IInteractableTriggerMethodConfig
{
    /// Whether it runs only once; otherwise it is repeated while the player stays.
    public bool IsOneTimeInteraction { get; init; }
}

/// The interaction starts with a button over the thing.
public sealed record LabelButtonInteractableTriggerMethodConfig : IInteractableTriggerMethodConfig
{
    public LocalizationId LabelId { get; init; } = new("interaction/Talk");

    /// Whether the button is shown only when there is no other.
    public bool GivesWay { get; init; }
}

/// The interaction starts when the player pays a price.
public abstract record PaidInteractableTriggerMethodConfig : IInteractableTriggerMethodConfig
{
    public required IPrice Price { get; init; }

    /// The placement of the ad that can be watched instead of paying.
    public AdsPlacementName AdPlacement { get; init; } = new("Interaction");

    /// The name of the payment in the analytics.
    public ResourceFlowEventId ResourceFlowEvent { get; init; } = new("Interaction");
    public string ResourceTransactionReason { get; init; } = "";

    public PaymentMetaData GetPaymentMetadata() => new(AdPlacement, new(ResourceFlowEvent.ToString(), ResourceTransactionReason));
}

/// The interaction starts with a button that shows a price.
public sealed record PaymentInteractableTriggerMethodConfig : PaidInteractableTriggerMethodConfig
{
    public required IInteractiveDisplayModel DisplayModel { get; init; }
}

/// The interaction starts when the player steps on the thing, and takes its price.
public sealed record InstantPaymentInteractableTriggerMethodConfig : PaidInteractableTriggerMethodConfig
{
    /// Seconds until it can start again.
    public float InvokeCooldown { get; init; } = 3;
}

public sealed class InteractableTriggerMethodFactory(
    IPlayerProvider playerProvider,
    IPaymentService paymentService,
    IInteractableButtonsService buttonsService,
    IUiHintService hints,
    ISignalObservable signals
) : IInteractableTriggerMethodFactory
{
    private static readonly LocalizationId TooDear = new("ui_hint_message/NotEnoughResource");

    public IInteractableTriggerMethod Build(IInteractableTriggerMethodConfig cfg, IInteractable interactable) =>
        cfg switch
        {
            InstantInteractableTriggerMethodConfig config => new InstantInteractableTriggerMethod(
                config,
                interactable,
                playerProvider,
                signals
            ),
            LabelButtonInteractableTriggerMethodConfig config => new ButtonInteractableTriggerMethod(
                interactable,
                playerProvider,
                signals,
                buttonsService,
                click => new SimpleInteractionButton(click, interactable.PositionProvider, config.LabelId, config.GivesWay)
            ),
            PaymentInteractableTriggerMethodConfig config => new ButtonInteractableTriggerMethod(
                interactable,
                playerProvider,
                signals,
                buttonsService,
                click => new PayInteractableButton(click, interactable.PositionProvider, config.Price, config.DisplayModel),
                () => Pay(config)
            ),
            InstantPaymentInteractableTriggerMethodConfig config => new InstantPaymentInteractableTriggerMethod(
                config,
                interactable,
                playerProvider,
                signals,
                () => PayOrHearWhyNot(config, interactable)
            ),
            _ => throw new ArgumentOutOfRangeException(nameof(cfg)),
        };

    private async Task<bool> Pay(PaidInteractableTriggerMethodConfig config) =>
        (await paymentService.TryPay(config.Price, config.GetPaymentMetadata())).ResponseState == ResponseState.Success;

    /// Shows a message if the player cannot pay: without a button they have not seen the price.
    private async Task<bool> PayOrHearWhyNot(PaidInteractableTriggerMethodConfig config, IInteractable interactable)
    {
        if (await Pay(config))
            return true;
        hints.ShowBubbleMessage(interactable.Target, TooDear, 3, 2.2f * Vector3.Up);
        return false;
    }
}

public abstract class AbstractInteractableTriggerMethod(
    IInteractable interactable,
    IPlayerProvider playerProvider,
    ISignalObservable signals
) : IInteractableTriggerMethod
{
    /// Seconds between two runs of an interaction that starts by itself, however the first one ended: it must not start again within the
    /// same call.
    protected const float Rest = 0.1f;

    private readonly ReactiveProperty<bool> _isInteractionInProgress = new();

    public ReadOnlyReactiveProperty<bool> IsInteractionInProgress => _isInteractionInProgress;
    protected IInteractable Interactable => interactable;

    public abstract void SetIsReady(bool isReady);

    /// Runs the interaction. After an error it is offered again. A restart, which takes the player to another place, ends it.
    protected async Task Run(Func<Task<bool>>? pay = null, float rest = 0)
    {
        using var end = new CancellationTokenSource();
        signals.Subscribe<IRestartSignal>(end.Cancel);
        _isInteractionInProgress.Value = true;
        try
        {
            if (pay is null || await pay())
                await interactable.InteractAsync(playerProvider.Unit, end.Token);
        }
        finally
        {
            signals.Unsubscribe<IRestartSignal>(end.Cancel);
            if (rest > 0)
                await Wait.Seconds(rest);
            _isInteractionInProgress.Value = false;
        }
    }
}

public sealed class InstantInteractableTriggerMethod(
    InstantInteractableTriggerMethodConfig config,
    IInteractable interactable,
    IPlayerProvider playerProvider,
    ISignalObservable signals
) : AbstractInteractableTriggerMethod(interactable, playerProvider, signals)
{
    private bool _isInteracted;

    public override void SetIsReady(bool isReady)
    {
        if (!isReady || config.IsOneTimeInteraction && _isInteracted || !Interactable.IsSetup)
            return;
        _isInteracted = true;
        Run(rest: Rest).Forget();
    }
}

public sealed class InstantPaymentInteractableTriggerMethod(
    InstantPaymentInteractableTriggerMethodConfig config,
    IInteractable interactable,
    IPlayerProvider playerProvider,
    ISignalObservable signals,
    Func<Task<bool>> pay
) : AbstractInteractableTriggerMethod(interactable, playerProvider, signals)
{
    public override void SetIsReady(bool isReady)
    {
        if (isReady && Interactable.IsSetup)
            Run(pay, MathF.Max(config.InvokeCooldown, Rest)).Forget();
    }
}

/// A trigger method that shows its button while the interaction is possible.
public sealed class ButtonInteractableTriggerMethod : AbstractInteractableTriggerMethod
{
    private readonly IInteractableButtonsService _buttonsService;
    private readonly Func<Func<Task>, IInteractableButton> _makeButton;
    private readonly Func<Task<bool>>? _pay;
    private IInteractableButton? _button;

    public ButtonInteractableTriggerMethod(
        IInteractable interactable,
        IPlayerProvider playerProvider,
        ISignalObservable signals,
        IInteractableButtonsService buttonsService,
        Func<Func<Task>, IInteractableButton> makeButton,
        Func<Task<bool>>? pay = null
    )
        : base(interactable, playerProvider, signals)
    {
        _buttonsService = buttonsService;
        _makeButton = makeButton;
        _pay = pay;
    }

    public override void SetIsReady(bool isReady)
    {
        if (isReady == _button is not null)
            return;
        if (_button is { } shown)
            _buttonsService.RemoveButton(shown);
        _button = isReady ? _makeButton(() => Run(_pay)) : null;
        if (_button is { } button)
            _buttonsService.AddButton(button);
    }
}
