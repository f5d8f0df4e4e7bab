namespace Engine.Desktop.Drawing;

/// Without a graphics card the driver keeps every triangle of a pass until the pass is drawn, and for a while afterwards: a view over
/// the whole city would take 150 MB at once. So a long pass is drawn in portions, each in the memory of those before it.
internal static unsafe class DriverQueue
{
    /// Triangles of a portion. With half as many the driver's threads wait for each other too often.
    private const int Portion = 50_000;

    /// A triangle whose corners hand on all values takes the room of so many others.
    private const int Wide = 4;

    /// So does each change of program or values, for which the driver writes down all its settings.
    private const int Settings = 100;

    /// So many portions of a pass go without a fence. Whoever asks for one stands still until the driver has caught up, and then
    /// the driver until more is told: a tenth of an ordinary picture's time.
    private const int Unwatched = 2;

    [ThreadStatic]
    private static int _held;

    [ThreadStatic]
    private static int _portions;

    [ThreadStatic]
    private static bool _isWide;

    /// Tells when the last portion is drawn.
    [ThreadStatic]
    private static nint _last;

    private static int Weight => _isWide ? Wide : 1;

    /// Triangles that still belong to this portion.
    public static int Room => Gl.IsSoftware ? (Portion - _held) / Weight : int.MaxValue;

    /// Another target is bound: the driver draws what it has.
    public static void BeginPass() => _held = _portions = 0;

    /// A program is taken up.
    public static void Use(bool isWide)
    {
        _isWide = isWide;
        Change();
    }

    /// The program in use is told other values.
    public static void Change() => _held += Settings;

    /// To be told after each call. In a long pass it waits for the portion before the last: the driver has work enough meanwhile.
    public static void Add(int triangles)
    {
        _held += triangles * Weight;
        if (Room > 0)
            return;
        _held = 0;
        if (++_portions <= Unwatched)
        {
            Gl.Flush();
            return;
        }
        var before = _last;
        _last = Gl.FenceSync(GlName.AllDone, 0);
        if (before == 0)
            return;
        _ = Gl.ClientWaitSync(before, GlName.FlushFirst, ulong.MaxValue);
        Gl.DeleteSync(before);
    }
}
