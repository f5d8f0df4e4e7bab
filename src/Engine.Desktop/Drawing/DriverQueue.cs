namespace Engine.Desktop.Drawing;

/// Without a graphics card the driver keeps every triangle of a pass until the pass is drawn, and for a while afterwards. A view over the
/// whole city would take 150 MB at once. So a long pass is drawn in portions, which reuse the same memory.
internal static unsafe class DriverQueue
{
    /// Triangles in a portion. With half as many the driver's threads wait for each other too often.
    private const int Portion = 50_000;

    /// A triangle of a `ShaderProgram.Wide` program takes the memory of so many others, because its corners hold more values.
    private const int Wide = 4;

    /// A change of program or values takes the memory of so many triangles, because the driver stores all its settings again.
    private const int Settings = 100;

    /// The first portions of a pass, which need no fence. Requesting a fence blocks until the driver has caught up, and then the driver has
    /// nothing to do until new calls come. This would take a tenth of an ordinary picture's time.
    private const int Unwatched = 2;

    [ThreadStatic]
    private static int _held;

    [ThreadStatic]
    private static int _portions;

    [ThreadStatic]
    private static bool _isWide;

    /// The fence that signals the end of the last portion.
    [ThreadStatic]
    private static nint _last;

    private static int Weight => _isWide ? Wide : 1;

    /// Triangles that still fit into this portion.
    public static int Room => Gl.IsSoftware ? (Portion - _held) / Weight : int.MaxValue;

    /// Called when another target is bound, because the driver then draws everything it has stored.
    public static void BeginPass() => _held = _portions = 0;

    /// Called when a program is put into use.
    public static void Use(bool isWide)
    {
        _isWide = isWide;
        Change();
    }

    /// Called when the values of the present program change.
    public static void Change() => _held += Settings;

    /// Call it after each draw call. In a long pass it waits for the portion before the last, so that the driver still has enough work.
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
