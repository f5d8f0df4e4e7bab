namespace Korrin.World;

/// Shows that an object or character can be used: a bubble from afar, an outline when it is within reach.
public sealed class InteractableSign(IInteractable interactable, IInteractableObjectIndicatorsService indicatorsService)
    : IIndicated,
        IDisposable
{
    private Transform? _anchor;
    private Highlight? _outline;
    private bool _isUsed;

    public Transform IndicatorAnchor => _anchor.IsAlive ? _anchor : _anchor = MakeAnchor();

    /// Characters have a head; things do not.
    public bool IsThing => interactable.Target.FindAll<Figure>(In.AllChildren).All(figure => figure.UprightHeadHeight == 0);

    /// Quest givers have a mark of their own, which shows the state of their missions.
    private bool HasOwnMark => interactable.Target.Find<QuestGiverInteractionBuilder>() is not null;

    /// An interactable in use has no outline, but stays visible as long as the player is near.
    public void Show(bool isOffered, bool isReady, bool isInUse)
    {
        if (!interactable.Target.IsAlive)
            return;
        if (isOffered && !isReady && !HasOwnMark)
            indicatorsService.SpawnBubbleIndicator(this);
        else
            indicatorsService.DestroyBubbleIndicator(this);
        SetOutline(isReady);
        KeepInSight(isReady || isInUse);
    }

    public void Dispose()
    {
        indicatorsService.DestroyBubbleIndicator(this);
        SetOutline(false);
        KeepInSight(false);
        _anchor?.SceneObject.Destroy();
    }

    private Transform MakeAnchor()
    {
        var anchor = new SceneObject("Sign", interactable.Target).Transform;
        anchor.Position = interactable.PositionProvider.Position;
        return anchor;
    }

    private void KeepInSight(bool isUsed)
    {
        if (!isUsed && !_isUsed || !interactable.Target.IsAlive)
            return;
        _isUsed = isUsed;
        foreach (var renderer in interactable.Target.FindAll<Renderer>(In.AllChildren))
            renderer.IsNeeded = isUsed && renderer is not SkinnedRenderer;
    }

    private void SetOutline(bool isShown)
    {
        if (!isShown && _outline is null || !interactable.Target.IsAlive)
            return;
        if (_outline is null)
            _outline =
                interactable.Target.Find<Highlight>()
                ?? interactable.Target.Add(new Highlight { OutlineColor = Theme.Paper, OutlineWidth = 0.03f });
        // The outline is updated when it is shown, because figures are created later than their objects.
        if (isShown)
            _outline.Refresh();
        _outline.Outline = isShown ? 1 : 0;
    }
}
