namespace Korrin.UI.ViewMediators;

internal static class ViewMediatorExtensions
{
    /// Returns the single model of a window, and connects its TryShow and Hide to the owner.
    public static T BuildFor<T>(this IWindowModelsFactory windowModelsFactory, IViewMediator owner)
        where T : class, IWindowViewModelBase
    {
        var model = windowModelsFactory.Build<T>(asSingle: true);
        model.TryShow.AddListener(_ => owner.Enable());
        model.Hide.AddListener(_ => owner.Disable());
        return model;
    }

    /// Puts an outfit on. If the player does not own it, it is bought first.
    public static void Wear(this ICharacterSkinService characterSkinService, CharacterSkinId skin)
    {
        if (characterSkinService.CanObtainSkin(skin))
            characterSkinService.ObtainSkin(skin);
        if (characterSkinService.CanSelectSkin(skin))
            characterSkinService.SelectSkin(skin);
    }

    public static void OpenShop(this IPopupProvider popupProvider, ShopCategoryName category) =>
        popupProvider.Show<ShopPopupViewModel>(null, true).SelectCategory.Execute(category.ToString()!);

    public static void DisposeAll(this List<IDisposable> listeners)
    {
        foreach (var listener in listeners)
            listener.Dispose();
        listeners.Clear();
    }

    /// Replaces the items of the list.
    public static void Show<T>(this ReactiveList<T> list, IEnumerable<T> items)
    {
        list.Clear();
        foreach (var item in items)
            list.Add(item);
    }

    /// Brings a visible list into another order with as few moves as possible; true if any was needed.
    public static bool Reorder<T>(this ReactiveList<T> list, IReadOnlyList<T> order)
        where T : class
    {
        var isMoved = false;
        for (var i = 0; i < order.Count; i++)
        {
            var place = 0;
            while (place < list.Count && !ReferenceEquals(list[place], order[i]))
                place++;
            if (place == list.Count || place == i)
                continue;
            list.Move(place, i);
            isMoved = true;
        }
        return isMoved;
    }
}
