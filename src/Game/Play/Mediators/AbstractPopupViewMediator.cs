namespace Korrin.UI.ViewMediators;

/// Controls a popup that needs little more than to be shown.
public abstract class AbstractPopupViewMediator<T>(IWindowProvider windowProvider) : IViewMediator, IInitialize, IDisposable
    where T : PopupViewModelBase
{
    protected T ViewModel { get; private set; } = null!;
    public bool IsActive { get; private set; }

    public virtual void Initialize()
    {
        ViewModel = windowProvider.GetPopup<T>(true);
        ViewModel.TryShow.AddListener(TryShow);
        ViewModel.Show.AddListener(_ => Enable());
        ViewModel.Hide.AddListener(_ => Disable());
        OnInitialize(ViewModel);
    }

    public void TryShow(Action? successAction)
    {
        if (!IsActive)
            ViewModel.Show.Execute(successAction);
    }

    public virtual void Enable()
    {
        IsActive = true;
        OnEnable();
    }

    public virtual void Disable()
    {
        IsActive = false;
        OnDisable();
    }

    public virtual void Dispose()
    {
        // There is no model if the popup could not be made.
        ViewModel?.TryShow.RemoveListener(TryShow);
        OnDispose();
    }

    protected virtual void OnInitialize(T viewModel) { }

    protected virtual void OnDispose() { }

    protected virtual void OnEnable() { }

    protected virtual void OnDisable() { }
}
