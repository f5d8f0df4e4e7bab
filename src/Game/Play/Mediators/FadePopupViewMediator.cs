namespace Korrin.UI.ViewMediators;

public sealed class FadePopupViewMediator(IWindowModelsFactory windowModelsFactory) : IViewMediator, INeedInitialize
{
    public void Initialize()
    {
        var model = windowModelsFactory.Build<FadePopupViewModel>(asSingle: true);
        model.TryShow.AddListener(model.Show.Execute);
    }

    public void Enable() { }

    public void Disable() { }
}
