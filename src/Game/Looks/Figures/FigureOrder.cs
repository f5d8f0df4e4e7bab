using Art.Cast;

namespace Korrin.Visuals;

/// A figure that somebody waits for.
public sealed class FigureOrder(Costume costume)
{
    private volatile FigureModel? _model;
    private volatile Exception? _fault;

    public Costume Costume => costume;

    /// Metres from whoever looks; the nearest is made first.
    public float Distance { get; set; }

    /// True for a figure that nobody has made before, so it takes long.
    internal bool IsNew { get; set; }

    /// The finished figure: null until it is made, an error when it can't be.
    public FigureModel? Model =>
        _fault is { } fault
            ? throw new InvalidOperationException($"{costume.GetType().Name} can't be made: {fault.Message}", fault)
            : _model;

    internal void Fill(FigureModel model) => _model = model;

    internal void Fail(Exception fault) => _fault = fault;
}
