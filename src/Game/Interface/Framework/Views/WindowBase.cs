namespace Korrin.UI;

/// A view that fills its layer and exists only once.
public abstract class WindowBase<T> : ViewBase<T>, IWindowView
    where T : class, IViewModel, IWindowViewModelBase
{
    /// If the window is open already, nothing happens, and the action is not called.
    public virtual void Show(Action? completeAction)
    {
        if (!SceneObject.IsActiveInScene)
            Open(completeAction);
    }

    public virtual void Hide(Action? completeAction)
    {
        if (SceneObject.IsActiveInScene)
            Close(completeAction);
    }

    protected void Open(Action? completeAction) => SetOpen(true, completeAction, "shown");

    protected void Close(Action? completeAction) => SetOpen(false, completeAction, "hidden");

    private protected sealed override void BindBase(T model)
    {
        Obey(model.Show, Show);
        Obey(model.Hide, Hide);
        Obey(model.MakeVisible, MakeVisible);
        Obey(model.MakeInvisible, MakeInvisible);
    }

    private void SetOpen(bool isOpen, Action? completeAction, string done)
    {
        SceneObject.IsActive = isOpen;
        completeAction?.Invoke();
        CrashReportUtility.LeaveBreadcrumb($"Screen {ViewName} has been {done}");
    }
}

public abstract class ScreenViewBase<T> : WindowBase<T>
    where T : class, IScreenViewModelBase;

public abstract class PopupViewBase<T> : WindowBase<T>
    where T : class, IPopupViewModelBase;
