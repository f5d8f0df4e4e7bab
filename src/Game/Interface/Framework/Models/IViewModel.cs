using System.ComponentModel;

namespace Korrin.UI;

/// The data that a view shows. It does not know the view.
public interface IViewModel : INotifyPropertyChanged;

/// One of the windows that take turns on the screen.
public interface IScreenViewModelBase : IViewModel, IWindowViewModelBase;

/// A window over or beside the screen.
public interface IPopupViewModelBase : IViewModel, IWindowViewModelBase;

/// A short message that disappears by itself.
public interface INotificationViewModelBase : IViewModel;

/// A small part of a window, which may occur many times.
public interface IComponentViewModel : IViewModel;
