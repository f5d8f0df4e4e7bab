namespace Korrin.UI;

public sealed class ScreenProvider(IWindowModelsFactory factory, IScreenViewFactory viewFactory) : IScreenProvider
{
    private readonly HashSet<IScreenViewModelBase> _screens = [];

    public T GetModel<T>()
        where T : class, IScreenViewModelBase => factory.Build<T>(true) ?? throw new ViewModelNotFoundException(typeof(T));

    public T Get<T>()
        where T : class, IScreenViewModelBase
    {
        var model = GetModel<T>();
        if (_screens.Contains(model))
            return model;
        viewFactory.Build<T>().Bind(model);
        _screens.Add(model);
        return model;
    }

    public T Show<T>(Action? completeAction)
        where T : class, IScreenViewModelBase
    {
        var model = Get<T>();
        model.TryShow.Execute(completeAction);
        return model;
    }
}
