/*
 * Lends out elements and takes them back, so that copies are used again. A retrieved element is a
 * sleeping one or a new copy of a template; it is prepared, enters the active list and is switched
 * on, and a return undoes this. Slot holds an element's index in the active list and is -1 outside
 * it, which is how the methods find elements and tell the two lists apart. At least one template
 * has to be added before the first retrieval.
 */
namespace Korrin.Visuals;

/// Copies of one or more templates, made when all others are in use.
public sealed class PoolContainer(string name, Container? services, Action<AbstractPoolableElement, Container>? made = null)
{
    private readonly List<SceneObject> _templates = [];
    private readonly List<AbstractPoolableElement> _active = [];
    private readonly List<AbstractPoolableElement> _inactive = [];
    private SceneObject? _holder;

    public event Action<AbstractPoolableElement>? OnElementRetrieved;
    public event Action<AbstractPoolableElement>? OnElementReturned;

    private SceneObject Holder
    {
        get
        {
            // True only after the first use, and false again if the holder was destroyed; then a
            // new one is made.
            if (_holder.IsAlive)
                return _holder;
            _holder = new($"Pool.{name}");
            _holder.KeepAcrossScenes();
            return _holder;
        }
    }

    public void AddElementPrefab(SceneObject template)
    {
        // A template that is off makes copies that sleep until they are prepared.
        template.IsActive = false;
        _templates.Add(template);
    }

    /// The element is prepared while it still sleeps. Returns null when that fails: the error is logged, and the element goes back.
    public T? RetrieveElement<T, TWith>(TWith with, Action<T, TWith>? prepare)
        where T : AbstractPoolableElement
    {
        var element = (T)(TakeInactive() ?? Instantiate());
        try
        {
            prepare?.Invoke(element, with);
        }
        catch (Exception error)
        {
            Log.Error(error, element);
            // Slot is still -1 here, so the element goes straight to rest, without Unsubscribe,
            // OnReturned or an event.
            Rest(element);
            return null;
        }
        // The count before adding is the index that the element gets: with two in use, the third
        // has Slot 2.
        element.Slot = _active.Count;
        _active.Add(element);
        element.Activate();
        element.Subscribe();
        element.OnRetrieved();
        OnElementRetrieved?.Invoke(element);
        return element;
    }

    /// Returning an element twice changes nothing.
    public void ReturnElement(AbstractPoolableElement element)
    {
        if (!element.IsAlive || element.Slot < 0)
            return;
        // This sets Slot to -1 before the element's own code runs, so a return called from
        // OnReturned stops at the check above.
        TakeFromActive(element);
        PutBack(element);
        OnElementReturned?.Invoke(element);
    }

    public void ReturnAllElements()
    {
        // Loops over a copy, because each return changes the list. An element's OnReturned may
        // return others, which the Slot check then skips.
        foreach (var element in _active.ToArray())
        {
            if (element.Slot < 0)
                continue;
            TakeFromActive(element);
            PutBack(element);
        }
    }

    public List<T> GetActiveElements<T>()
        where T : AbstractPoolableElement => [.. _active.OfType<T>()];

    public void DestroyElements()
    {
        // A copy again: a destroyed element calls Forget, which changes both lists.
        foreach (var element in (AbstractPoolableElement[])[.. _active, .. _inactive])
            element.SceneObject.Destroy();
        // With Slot at -1, a Forget that comes later searches the sleeping list and doesn't index
        // the emptied active one.
        foreach (var element in _active)
            element.Slot = -1;
        _active.Clear();
        _inactive.Clear();
    }

    internal void Forget(AbstractPoolableElement element)
    {
        if (element.Slot >= 0)
            TakeFromActive(element);
        else
            _inactive.Remove(element);
    }

    private AbstractPoolableElement? TakeInactive()
    {
        if (_inactive.Count == 0)
            return null;
        // With one template all copies are the same, so the last one will do.
        var index = _templates.Count == 1 ? _inactive.Count - 1 : RandomServiceProvider.GetDefault().Range(0, _inactive.Count);
        var element = _inactive[index];
        _inactive[index] = _inactive[^1];
        _inactive.RemoveAt(_inactive.Count - 1);
        return element;
    }

    private AbstractPoolableElement Instantiate()
    {
        var template = _templates[_templates.Count == 1 ? 0 : RandomServiceProvider.GetDefault().Range(0, _templates.Count)];
        var element = template.Copy(Place.Origin, Holder.Transform, services).Get<AbstractPoolableElement>();
        if (services is not null)
            made?.Invoke(element, services);
        // Comes after the callback, because it records the current scale as the one to restore at
        // each return.
        element.InitPool(this);
        return element;
    }

    /// <summary>
    /// Fills the gap with the last element, so nothing else moves: taking A from [A, B, C] leaves
    /// [C, B], with C in Slot 0. The element's own Slot is cleared at the end, since it may itself
    /// be the last.
    /// </summary>
    private void TakeFromActive(AbstractPoolableElement element)
    {
        var last = _active[^1];
        _active[element.Slot] = last;
        last.Slot = element.Slot;
        _active.RemoveAt(_active.Count - 1);
        element.Slot = -1;
    }

    private void PutBack(AbstractPoolableElement element)
    {
        element.Unsubscribe();
        element.OnReturned();
        Rest(element);
    }

    private void Rest(AbstractPoolableElement element)
    {
        element.Deactivate();
        element.GoHome(Holder.Transform);
        _inactive.Add(element);
    }
}
