namespace Korrin.UI;

public sealed class PopupProvider(IWindowModelsFactory factory, IPopupViewFactory viewFactory) : IPopupProvider
{
    private readonly HashSet<IPopupViewModelBase> _popups = [];

    public T GetModel<T>(bool asSingle)
        where T : class, IPopupViewModelBase => factory.Build<T>(asSingle) ?? throw new ViewModelNotFoundException(typeof(T));

    public T Get<T>(bool asSingle)
        where T : class, IPopupViewModelBase
    {
        var model = GetModel<T>(asSingle);
        if (asSingle && _popups.Contains(model))
            return model;
        viewFactory.Build<T>().Bind(model);
        if (asSingle)
            _popups.Add(model);
        return model;
    }

    public T Show<T>(Action? completeAction, bool asSingle)
        where T : class, IPopupViewModelBase
    {
        var model = Get<T>(asSingle);
        model.TryShow.Execute(completeAction);
        return model;
    }
}
