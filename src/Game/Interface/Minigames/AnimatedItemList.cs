/*
 * Shows a list of data on cards and animates the change from one list to the next. Set shrinks the
 * visible cards first and calls Rebuild when they are gone; with none visible it rebuilds at once.
 * Rebuild fills the cards from the pool and lets them grow one after another. One field holds the
 * current animation, which Set and Clear stop before they change anything.
 */
namespace Korrin.UI;

/// Cards that shrink before the next ones grow. The cards are reused.
public sealed class AnimatedItemList<TItem, TData>(SceneObject prefab, Transform container, Action<TItem, TData> setup)
    where TItem : SceneComponent
{
    private const float ShowDurationSeconds = 0.3f;
    private const float ShowStaggerSeconds = 0.08f;
    private const float HideDurationSeconds = 0.15f;
    private const float HideStaggerSeconds = 0.05f;

    /// <summary>
    /// The pool only grows. After a rebuild, card i shows data item i, and the cards beyond the
    /// data are inactive.
    /// </summary>
    private readonly List<TItem> _items = [];
    private Tween _animation;

    public void Set(IReadOnlyList<TData> data)
    {
        _animation.Stop();
        // FindAll returns a new list, so the shuffle in AnimateHide leaves the order of the pool
        // alone.
        var visible = _items.FindAll(item => item.SceneObject.IsActive);
        // On this path the data is read only after the cards have shrunk, so the caller should not
        // change the list in the meantime.
        if (visible.Count > 0)
            AnimateHide(visible, () => Rebuild(data));
        else
            Rebuild(data);
    }

    /// Hides all cards at once.
    public void Clear()
    {
        _animation.Stop();
        foreach (var item in _items)
            item.SceneObject.IsActive = false;
    }

    /// <summary>
    /// The number passed on is the card's place in the pool, which is also its index in the data
    /// after a rebuild.
    /// </summary>
    public void ForEachActive(Action<TItem, int> act)
    {
        for (var i = 0; i < _items.Count; i++)
            if (_items[i].SceneObject.IsActive)
                act(_items[i], i);
    }

    /// Shrinks the cards in random order. They cannot be clicked meanwhile.
    private void AnimateHide(List<TItem> items, Action done)
    {
        items.Shuffle();
        var tweens = new Tween[items.Count];
        for (var i = 0; i < items.Count; i++)
        {
            SetInteractable(items[i], false);
            // Four cards start at 0, 0.05, 0.1 and 0.15 seconds, so the last one is gone after 0.3
            // seconds.
            tweens[i] = Tween.Scale(items[i].Transform, Vector3.Zero, HideDurationSeconds).With(Ease.BackIn).After(i * HideStaggerSeconds);
        }
        _animation = Tween.Together(tweens).InRealTime().TiedTo(container).Then(done);
    }

    private void Rebuild(IReadOnlyList<TData> data)
    {
        // Copies the prefab only for the cards that are missing: with 3 in the pool and 5 data
        // items, 2 are added.
        while (_items.Count < data.Count)
            _items.Add(prefab.Copy(container).Get<TItem>());
        for (var i = 0; i < _items.Count; i++)
        {
            _items[i].SceneObject.IsActive = i < data.Count;
            if (i >= data.Count)
                continue;
            // Undoes the lock from AnimateHide on reused cards. It comes before setup, so that
            // setup can still disable single buttons.
            SetInteractable(_items[i], true);
            setup(_items[i], data[i]);
        }
        AnimateShow();
    }

    private void AnimateShow()
    {
        var tweens = new List<Tween>();
        ForEachActive(
            (item, _) =>
            {
                item.Transform.LocalScale = Vector3.Zero;
                // The count of tweens collected so far sets the delay: the third card starts after
                // 2 * 0.08 = 0.16 seconds and is fully grown at 0.46.
                tweens.Add(
                    Tween
                        .Scale(item.Transform, Vector3.One, ShowDurationSeconds)
                        .With(Ease.BackOut)
                        .After(tweens.Count * ShowStaggerSeconds)
                );
            }
        );
        // Empty data leaves no active card and so nothing to animate.
        if (tweens.Count > 0)
            _animation = Tween.Together([.. tweens]).InRealTime().TiedTo(container);
    }

    private static void SetInteractable(TItem item, bool isInteractable)
    {
        foreach (var button in item.FindAll<Button>(In.AllChildren))
            button.IsInteractive = isInteractable;
    }
}
