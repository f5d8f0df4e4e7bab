namespace Korrin.UI;

public sealed class ScreenViewFactory(ScreensConfig config, [Named(UIInstaller.ScreensParentId)] Transform parent, Container container)
    : IScreenViewFactory
{
    private readonly Container _container = container.CreateChild();

    public ScreenViewBase<T> Build<T>()
        where T : class, IScreenViewModelBase =>
        Templates.Make(
            Templates.Of<ScreenViewBase<T>>(config.Screens, $"Prefab for {typeof(T).Name} model not found in UI/Screens"),
            parent,
            _container
        );
}
