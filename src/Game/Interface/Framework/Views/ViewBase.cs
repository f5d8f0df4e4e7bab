using R3;

namespace Korrin.UI;

/// Shows one view model. A view makes all its subscriptions and bindings in OnBind; Unbind ends them.
public abstract class ViewBase<T> : View, IView<T>
    where T : class, IViewModel
{
    private readonly List<IDisposable> _disposables = [];

    /// The component views of each ShowEach, in the order of the calls.
    private readonly List<List<IView>> _viewSets = [];
    private int _nextSet;
    private bool _isPrepared;

    /// The group that MakeVisible and MakeInvisible switch; the one on the view's own object if it is null.
    public UiGroup? CanvasGroup { get; init; }

    public T? ViewModel { get; private set; }

    protected IComponentViewFactory? ComponentFactory { get; private set; }
    protected string ViewName { get; private set; } = "";

    private UiGroup? Group => CanvasGroup ?? Find<UiGroup>();
    private protected override IViewModel? Model => ViewModel;

    public void Construct(IComponentViewFactory componentFactory)
    {
        ComponentFactory = componentFactory;
        ViewName = GetType().Name;
    }

    /// Binds the view to a model. Unbind it first if it has another.
    public virtual void Bind(T viewModel)
    {
        if (!_isPrepared)
        {
            _isPrepared = true;
            OnPrepared();
        }
        ViewModel = viewModel;
        _nextSet = 0;
        OnBind(viewModel);
        BindBase(viewModel);
    }

    public override void Unbind()
    {
        if (ViewModel is null)
            return;
        foreach (var binding in _disposables)
            binding.Dispose();
        _disposables.Clear();
        OnUnbind();
    }

    public override void Forget() => ViewModel = null;

    public void MakeVisible()
    {
        if (!Switch(true))
            return;
        OnMakeVisible();
    }

    public void MakeInvisible()
    {
        if (!Switch(false))
            return;
        OnMakeInvisible();
    }

    /// Runs once, before the first binding. Windows are bound while they are inactive, long before they are created.
    protected virtual void OnPrepared() { }

    /// Lists the bindings in the order of the model's members.
    protected virtual void OnBind(T model) { }

    protected virtual void OnUnbind() { }

    protected virtual void OnMakeVisible() { }

    protected virtual void OnMakeInvisible() { }

    protected override void OnGone() => Unbind();

    /// Binds the members that all models of this kind have, after the view's own.
    private protected abstract void BindBase(T model);

    /// Binds a part of this view to its own model, until this view is unbound. A missing part is passed over.
    protected void Show<TModel>(ViewBase<TModel>? part, TModel model)
        where TModel : class, IViewModel
    {
        if (part is null)
            return;
        part.Bind(model);
        OnUnbinding(part.Unbind);
    }

    /// Shows the present value at once, then every new one.
    protected void Follow<TValue>(Observable<TValue> values, Action<TValue> show) => _disposables.Add(values.Subscribe(show));

    /// Subscribes to changes only: the actions are not called for items that are in the list already.
    protected void Follow<TItem>(ReactiveList<TItem> items, Action<TItem> add, Action<TItem> remove)
    {
        _disposables.Add(items.Added.Subscribe(change => add(change.Item)));
        _disposables.Add(items.Removed.Subscribe(change => remove(change.Item)));
    }

    /// Keeps one component view below the parent for each item, also for those that are in the list already.
    protected void ShowEach<TItem>(ReactiveList<TItem> items, Transform parent, bool useDi = false)
        where TItem : class, IViewModel
    {
        if (_nextSet == _viewSets.Count)
            _viewSets.Add([]);
        var set = _viewSets[_nextSet++];
        // Views without an item are left from the model that was bound before.
        foreach (var view in set.FindAll(view => !items.Any(item => Equals(item, view.ViewModel))))
            Release(view, set);
        Follow(items, item => AddComponent(item, set, parent, useDi), item => RemoveComponent(item, set));
        foreach (var item in items)
            AddComponent(item, set, parent, useDi);
    }

    protected void Obey(IActionCommand command, Action act)
    {
        command.AddListener(act);
        OnUnbinding(() => command.RemoveListener(act));
    }

    protected void Obey<T1>(INotifyCommand<T1> command, Action<T1> act)
    {
        command.AddListener(act);
        OnUnbinding(() => command.RemoveListener(act));
    }

    protected void Obey<T1, T2>(INotifyCommand<T1, T2> command, Action<T1, T2> act)
    {
        command.AddListener(act);
        OnUnbinding(() => command.RemoveListener(act));
    }

    protected void Obey<T1, T2, T3>(INotifyCommand<T1, T2, T3> command, Action<T1, T2, T3> act)
    {
        command.AddListener(act);
        OnUnbinding(() => command.RemoveListener(act));
    }

    protected void Obey<T1, T2, T3, T4>(INotifyCommand<T1, T2, T3, T4> command, Action<T1, T2, T3, T4> act)
    {
        command.AddListener(act);
        OnUnbinding(() => command.RemoveListener(act));
    }

    /// Sends the command with each click.
    protected void OnClick(Button button, IActionCommand command) => OnClick(button, command.Execute);

    protected void OnClick(Button button, Action act)
    {
        button.Clicked += act;
        OnUnbinding(() => button.Clicked -= act);
    }

    protected void OnUnbinding(Action act) => _disposables.Add(Disposable.Create(act));

    protected static bool Has(IViewModel viewModel, List<IView> set) => set.Exists(view => Equals(view.ViewModel, viewModel));

    protected void AddComponent<TItem>(TItem viewModel, List<IView> set, Transform parent, bool useDi)
        where TItem : class, IViewModel
    {
        if (Has(viewModel, set))
            return;
        var factory =
            ComponentFactory ?? throw new InvalidOperationException($"{GetType().Name} was made without services: it cannot show lists.");
        set.Add((IView)factory.Get(viewModel, parent, useDi));
    }

    protected void RemoveComponent(IViewModel viewModel, List<IView> set)
    {
        if (set.Find(view => Equals(view.ViewModel, viewModel)) is { } view)
            Release(view, set);
    }

    private void Release(IView view, List<IView> set)
    {
        set.Remove(view);
        ComponentFactory?.Release(view);
    }

    private bool Switch(bool isVisible)
    {
        var group = Group;
        if (!group.IsAlive)
            return false;
        group.SetActive(isVisible);
        return true;
    }
}
