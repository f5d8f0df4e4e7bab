/*
 * Mirrors three reactive lists of bar models in component views, one parent and one view list for
 * each kind of bar. OnBind passes each model list to Keep, which subscribes to it, so later
 * additions go to AddToList and removals to RemoveFromList. AddToList takes a view from
 * ComponentFactory and switches its canvas on; RemoveFromList gives it back with the canvas off.
 * Danger to the player drives a separate screen effect.
 */
using R3;

namespace Korrin.UI.HealthBars;

/// All health bars of the fight.
public sealed class HealthBarSetPopupViewModel : PopupViewModelBase
{
    /// The player is in danger.
    public ReactiveProperty<bool> IsDanger { get; } = new();

    /// An elite enemy's bar stands at the top, where the buttons of quiet times are.
    public ReactiveProperty<bool> IsEliteNear { get; } = new();
    public ReactiveList<HealthBarViewModel> Units { get; } = new();
    public ReactiveList<EliteEnemyHealthBarViewModel> EliteUnits { get; } = new();
    public ReactiveList<PlayerHealthBarViewModel> PlayerHealthBars { get; } = new();
}

public sealed class HealthBarSetPopupView : PopupViewBase<HealthBarSetPopupViewModel>
{
    private readonly List<IView> _healthBarViewSet = [];
    private readonly List<IView> _playerHealthBarViewSet = [];
    private readonly List<IView> _eliteHealthBarViewSet = [];

    public required BlinkScreenEffect DangerousEffect { get; init; }
    public required Transform UnitParentTransform { get; init; }
    public required Transform PlayerParentTransform { get; init; }
    public required Transform EliteParentTransform { get; init; }

    /// The areas that the bars over heads must not cover.
    public FreeRoom Room => field ??= new(UnitParentTransform.Get<UiBox>());

    protected override void OnBind(HealthBarSetPopupViewModel model)
    {
        Follow(
            model.IsDanger,
            isDanger =>
            {
                DangerousEffect.Loop = isDanger;
                if (isDanger)
                    DangerousEffect.Blink();
            }
        );
        Keep(model.EliteUnits, _eliteHealthBarViewSet, EliteParentTransform);
        Keep(model.Units, _healthBarViewSet, UnitParentTransform);
        Keep(model.PlayerHealthBars, _playerHealthBarViewSet, PlayerParentTransform);
    }

    protected override void OnUnbind()
    {
        foreach (var view in _eliteHealthBarViewSet)
            view.Unbind();
    }

    private void Keep<T>(ReactiveList<T> models, List<IView> views, Transform parent)
        where T : class, IComponentViewModel
    {
        // The subscription handles later changes and the loop below handles models already in the
        // list. A model that arrives both ways still gets one view, because AddToList leaves when
        // Has finds it.
        Follow(models, model => AddToList(views, model, parent), model => RemoveFromList(views, model));
        foreach (var model in models)
            AddToList(views, model, parent);
    }

    private void AddToList<T>(List<IView> views, T model, Transform parent)
        where T : class, IComponentViewModel
    {
        if (Has(model, views))
            return;
        // The view made for a model must implement IHealthBarView, or the cast on the next line
        // throws. Its canvas is switched on here because a released view was left with its canvas
        // off.
        var view = ComponentFactory!.Get(model, parent, useDi: false);
        ((IHealthBarView)view).Canvas.IsOn = true;
        views.Add((IView)view);
    }

    /// Removes the view from the list. The view keeps its place and is hidden.
    private void RemoveFromList(List<IView> views, IViewModel model)
    {
        // A model without a view is ignored, so removing it twice does no harm.
        if (views.Find(view => view.ViewModel == model) is not { } known)
            return;
        views.Remove(known);
        ComponentFactory!.CustomRelease(
            known,
            static view =>
            {
                var bar = (IHealthBarView)view;
                bar.Rest();
                bar.Canvas.IsOn = false;
            }
        );
    }
}
