namespace Engine.Physics;

/// A list of meetings that is sorted before it is read.
internal sealed class MeetingBook
{
    private ulong[] _keys = new ulong[64];
    private Meeting[] _meetings = new Meeting[64];
    private int _count;

    public ReadOnlySpan<Meeting> All => _meetings.AsSpan(0, _count);

    public void Add(in Meeting meeting)
    {
        if (_count == _keys.Length)
        {
            Array.Resize(ref _keys, _count * 2);
            Array.Resize(ref _meetings, _count * 2);
        }
        _keys[_count] = meeting.Key;
        _meetings[_count++] = meeting;
    }

    public bool Has(in Meeting meeting) => Array.BinarySearch(_keys, 0, _count, meeting.Key) >= 0;

    /// Sorts the meetings, and drops those that are noted twice.
    public void Sort()
    {
        Array.Sort(_keys, _meetings, 0, _count);
        var kept = 0;
        for (var i = 0; i < _count; i++)
            if (i == 0 || _keys[i] != _keys[i - 1])
            {
                _keys[kept] = _keys[i];
                _meetings[kept++] = _meetings[i];
            }
        Cut(kept);
    }

    public void Clear() => Cut(0);

    private void Cut(int count)
    {
        Array.Clear(_meetings, count, _count - count);
        _count = count;
    }
}
