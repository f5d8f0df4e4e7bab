/*
 * Makes popup views from the templates in the config and puts the whole layer in order after each
 * one, so a popup made late can still lie below an earlier one.
 */
namespace Korrin.UI;

public sealed class PopupViewFactory(PopupsConfig config, [Named(UIInstaller.PopupParentId)] Transform parent, Container container)
    : IPopupViewFactory
{
    private readonly Container _container = container.CreateChild();

    public PopupViewBase<T> Build<T>()
        where T : class, IPopupViewModelBase
    {
        var template = Templates.Of<PopupViewBase<T>>(config.Popups, $"Prefab for {typeof(T).Name} model not found in UI/Popups");
        var view = Templates.Make(template, parent, _container);
        // The sorting finds popups by their template's name, so the copy must bear exactly that
        // name.
        view.SceneObject.Name = template.SceneObject.Name;
        SortAllPopups();
        return view;
    }

    /// Popups lie over each other in the order of the list, whichever was made first.
    private void SortAllPopups()
    {
        // Popups that have not been made yet are skipped.
        for (var i = 0; i < config.Popups.Count; i++)
            if (parent.FindChild(config.Popups[i].SceneObject.Name) is { } popup)
                popup.SiblingIndex = i;
    }
}
