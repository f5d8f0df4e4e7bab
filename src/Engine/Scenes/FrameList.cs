namespace Engine.Scenes;

/// The components that have one frame hook, in the order in which they were switched on.
internal sealed class FrameList(int slot, Action<SceneComponent> call)
{
    private SceneComponent?[] _items = new SceneComponent?[64];

    /// The update until which each component is skipped. It is stored here because visiting hundreds of idle components would take longer
    /// than the others' work.
    private int[] _rests = new int[64];
    private int _count;
    private int _holes;

    public void Add(SceneComponent component)
    {
        if (_count == _items.Length)
        {
            Array.Resize(ref _items, _count * 2);
            Array.Resize(ref _rests, _count * 2);
        }
        component.Slots[slot] = _count;
        _rests[_count] = component.RestsUntil;
        _items[_count++] = component;
    }

    public void Remove(SceneComponent component)
    {
        _items[component.Slots[slot]] = null;
        _holes++;
    }

    public void Rest(SceneComponent component) => _rests[component.Slots[slot]] = component.RestsUntil;

    /// Calls all present components. Components that are switched on meanwhile begin the next time. An error ends the call of one component
    /// only.
    public void CallAll()
    {
        if (_holes > 0)
            Close();
        var count = _count;
        var frame = Current.Clock.Frame;
        var late = Current.Host.Late;
        for (var i = 0; i < count; i++)
        {
            if (_rests[i] > frame || _items[i] is not { } component)
                continue;
            try
            {
                call(component);
                late?.Done(component);
            }
            catch (Exception error)
            {
                Current.Log.Error(error, component);
            }
        }
    }

    private void Close()
    {
        var kept = 0;
        for (var i = 0; i < _count; i++)
        {
            if (_items[i] is not { } component)
                continue;
            component.Slots[slot] = kept;
            _rests[kept] = _rests[i];
            _items[kept++] = component;
        }
        Array.Clear(_items, kept, _count - kept);
        _count = kept;
        _holes = 0;
    }
}
