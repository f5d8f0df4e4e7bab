namespace Korrin.UI.ViewMediators;

internal static class ViewMediatorExtensions
{
    /// The window's one model. Asked to show, or told to hide, it turns to its owner.
    public static T BuildFor<T>(this IWindowModelsFactory windowModelsFactory, IViewMediator owner)
        where T : class, IWindowViewModelBase
    {
        var model = windowModelsFactory.Build<T>(asSingle: true);
        model.TryShow.AddListener(_ => owner.Enable());
        model.Hide.AddListener(_ => owner.Disable());
        return model;
    }

    /// On a page of the heroes' window. Of those whom the player does not have there is none: then only the world is shown.
    public static bool TryShowHero(
        this IUINavigator navigator,
        ICharacterProvider characterProvider,
        IViewCharacterSelectionProvider selectionProvider,
        CharacterId hero,
        TabType tab
    )
    {
        navigator.Show<BattleScreenViewModel>();
        if (characterProvider.GetObtained().All(owned => owned.Id != hero))
            return false;
        var heroes = navigator.Show<HeroesScreenViewModel>();
        selectionProvider.SelectCharacter(hero);
        heroes.SelectTab.Execute(tab);
        return true;
    }

    public static void OpenShop(this IPopupProvider popupProvider, ShopCategoryName category) =>
        popupProvider.Show<ShopPopupViewModel>(null, true).SelectCategory.Execute(category.ToString()!);

    public static void DisposeAll(this List<IDisposable> listeners)
    {
        foreach (var listener in listeners)
            listener.Dispose();
        listeners.Clear();
    }

    /// Instead of what was there.
    public static void Show<T>(this ReactiveList<T> list, IEnumerable<T> items)
    {
        list.Clear();
        foreach (var item in items)
            list.Add(item);
    }

    /// Brings a list that is shown into another order with as few moves as it takes; true if any was needed.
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
