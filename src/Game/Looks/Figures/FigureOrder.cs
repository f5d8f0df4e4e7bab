using Art.Cast;

namespace Korrin.Visuals;

/// A figure that waits to be made.
public sealed class FigureOrder(Costume costume)
{
    private volatile FigureModel? _model;
    private volatile Exception? _fault;

    public Costume Costume => costume;

    /// Metres from the camera; the nearest figure is made first.
    public float Distance { get; set; }

    /// True for a figure that is not kept on disk, so that making it takes long.
    internal bool IsNew { get; set; }

    /// The finished figure: null until it is made. Reading it throws when it can't be made.
    public FigureModel? Model =>
        _fault is { } fault
            ? throw new InvalidOperationException($"{costume.GetType().Name} can't be made: {fault.Message}", fault)
            : _model;

    internal void Fill(FigureModel model) => _model = model;

    internal void Fail(Exception fault) => _fault = fault;
}
