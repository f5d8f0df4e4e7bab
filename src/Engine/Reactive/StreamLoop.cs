using R3;

namespace Engine.Reactive;

/// Updates the streams that count frames or measure time.
internal sealed class StreamLoop
{
    private readonly List<IFrameRunnerWorkItem> _items = [];

    public void Add(IFrameRunnerWorkItem item) => _items.Add(item);

    /// Runs one step. A stream that is added meanwhile begins with the next update.
    public void Step(long frame)
    {
        var count = _items.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var item = _items[i];
            try
            {
                if (!item.MoveNext(frame))
                    continue;
            }
            catch (Exception error)
            {
                Current.Log.Error(error, "A stream");
                continue;
            }
            _items[kept++] = item;
        }
        _items.RemoveRange(kept, count - kept);
    }
}
