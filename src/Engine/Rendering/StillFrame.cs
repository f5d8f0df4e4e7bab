namespace Engine.Rendering;

/// A copy of a picture's data, so that another thread can draw it while the game goes on. Its parts are reused for later pictures.
public sealed class StillFrame
{
    private readonly Copies<Material> _materials = new(
        static () => new() { Shader = "" },
        static (copy, material) => copy.Become(material),
        static copy => copy.Values.Clear()
    );
    private readonly Copies<ShaderValues> _values = new(
        static () => new(),
        static (copy, values) => copy.Become(values),
        static copy => copy.Clear()
    );
    private readonly Copies<Highlight> _highlights = new(static () => new(), static (copy, highlight) => copy.Become(highlight));
    private readonly Copies<Light> _lights = new(static () => new(), static (copy, light) => copy.Become(light));
    private readonly Copies<Air> _airs = new(static () => new(), static (copy, air) => copy.Become(air));
    private readonly Copies<UiSheet> _sheets = new(static () => new(), static (copy, sheet) => copy.Become(sheet));
    private readonly List<RenderPass> _passes = [];
    private readonly Func<Material, Material> _copyOf;

    public StillFrame() => _copyOf = _materials.Of;

    public DrawFrame Frame { get; } = new();

    public void Take(DrawFrame from)
    {
        Forget();
        Frame.Time = from.Time;
        Frame.Sailed = from.Sailed;
        Frame.ShowsWorld = from.ShowsWorld;
        Frame.HoldsPicture = from.HoldsPicture;
        Frame.Grade = from.Grade;
        Frame.Quality = from.Quality;
        Frame.Air = _airs.Of(from.Air);
        Frame.Globals.Become(from.Globals);
        Frame.Scenery.AddRange(from.Scenery);
        Frame.Movers.AddRange(from.Movers);
        Frame.Figures.AddRange(from.Figures);
        Frame.Bones.AddRange(from.Bones);
        Frame.Flats.Add(from.Flats.All);
        foreach (var view in from.Views)
            Frame.Views.Add(view.Air is { } air ? view with { Air = _airs.Of(air) } : view);
        foreach (var item in from.Items)
            Frame.Items.Add(
                item with
                {
                    Material = _materials.Of(item.Material),
                    Overrides = Of(item.Overrides),
                    Highlight = item.Highlight is { } highlight ? _highlights.Of(highlight) : null,
                }
            );
        foreach (var shape in from.Shapes)
            Frame.Shapes.Add(shape with { Material = _materials.Of(shape.Material), Overrides = Of(shape.Overrides) });
        foreach (var light in from.Lights)
            Frame.Lights.Add(light with { Light = _lights.Of(light.Light) });
        foreach (var sheet in from.Interface)
        {
            var copy = _sheets.Of(sheet);
            copy.Keep(_copyOf);
            Frame.Interface.Add(copy);
        }
        for (var i = 0; i < from.Passes.Count; i++)
            if (from.Passes[i] is ScreenPass { IsOn: true, Material: { } material } pass)
                _passes.Add(
                    new ScreenPass
                    {
                        Name = pass.Name,
                        IsOn = true,
                        Material = _materials.Of(material),
                    }
                );
        Frame.Passes = _passes;
    }

    private ShaderValues? Of(ShaderValues? values) => values is null ? null : _values.Of(values);

    private void Forget()
    {
        Frame.Clear();
        _materials.Forget();
        _values.Forget();
        _highlights.Forget();
        _lights.Forget();
        _airs.Forget();
        _sheets.Forget();
        _passes.Clear();
    }

    /// Copies of objects of one kind. The copies for the last picture are reused.
    private sealed class Copies<T>(Func<T> make, Action<T, T> become, Action<T>? empty = null)
    {
        private readonly List<T> _all = [];
        private int _used;

        public T Of(T thing)
        {
            if (_used == _all.Count)
                _all.Add(make());
            var copy = _all[_used++];
            become(copy, thing);
            return copy;
        }

        /// Releases data that are no longer drawn, such as pictures.
        public void Forget()
        {
            for (var i = 0; empty is not null && i < _used; i++)
                empty(_all[i]);
            _used = 0;
        }
    }
}
