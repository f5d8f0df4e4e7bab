using System.ComponentModel;

namespace Korrin.UI;

/// What a view shows, without knowing the view.
public interface IViewModel : INotifyPropertyChanged;

/// One of the windows that take turns on the screen.
public interface IScreenViewModelBase : IViewModel, IWindowViewModelBase;

/// A window over or beside the screen.
public interface IPopupViewModelBase : IViewModel, IWindowViewModelBase;

/// A short message that goes by itself.
public interface INotificationViewModelBase : IViewModel;

/// A small part of a window, as often as it is needed.
public interface IComponentViewModel : IViewModel;
