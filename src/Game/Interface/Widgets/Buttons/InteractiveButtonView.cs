namespace Korrin.UI;

/// Hidden while its model is in the pool. Active buttons are ordered by the time at which they came: the first one has the key.
public abstract class InteractiveButtonView<T> : ComponentViewBase<T>
    where T : InteractiveButtonViewModel
{
    private bool _isDisabled;

    public required Button Button { get; init; }
    public required LocalizedLabel Label { get; init; }

    public bool IsDisabled
    {
        get => _isDisabled;
        set
        {
            if (value == _isDisabled)
                return;
            SceneObject.IsActive = !value;
            Transform.SiblingIndex = int.MaxValue;
            _isDisabled = value;
            (CanvasGroup ?? Find<UiGroup>())?.SetActive(!value);
        }
    }

    protected override void OnBind(T model)
    {
        Follow(model.LabelId, Label.SetTermOrRawText);
        Follow(model.IsReturnedToPool, isFree => IsDisabled = isFree);
        OnClick(Button, model.Click);
        model.ViewTransform.Value = Transform;
    }
}

public sealed class LabelInteractiveButtonView : InteractiveButtonView<LabelInteractiveButtonViewModel>;
