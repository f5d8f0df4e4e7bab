namespace Engine.Desktop.Drawing;

/// Another thread draws with the window's own context while the game's thread has other things to do.
internal sealed class ContextLoan
{
    private readonly nint _display, _target, _context;
    private readonly Thread _borrower;

    private ContextLoan(Action work)
    {
        (_display, _target, _context) = (Glx.CurrentDisplay(), Glx.CurrentDrawable(), Glx.CurrentContext());
        Glx.MakeCurrent(_display, 0, 0, 0);
        _borrower = new(() =>
        {
            Take();
            work();
            Glx.MakeCurrent(_display, 0, 0, 0);
        }) { IsBackground = true, Name = "First pictures" };
        _borrower.Start();
    }

    /// On the window's own thread, which draws nothing until `End`. Only on X: elsewhere nothing is lent.
    public static ContextLoan? Begin(Action work) => SpareContext.FormatOfWindow() is null ? null : new(work);

    /// Waits until the work is done. From then on the window's thread draws again.
    public void End()
    {
        _borrower.Join();
        Take();
    }

    private void Take() => Glx.MakeCurrent(_display, _target, _target, _context);
}
