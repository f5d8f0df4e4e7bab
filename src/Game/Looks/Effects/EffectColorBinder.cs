namespace Korrin.Visuals;

/// Gives an effect another hue; bright colours stay bright.
public sealed class EffectColorBinder : SceneComponent
{
    private ParticleColors[]? _authored;
    private ParticleColors[] _tinted = [];
    private Color[][] _surfaces = [];
    private Color[] _lamps = [];
    private Color? _tintedWith;

    /// The particles that take the tint; null for all below this object.
    public IReadOnlyList<ParticleSystemColorBinding>? Bindings { get; set; }

    /// The renderers that take the tint; null for all below this object.
    public IReadOnlyList<RendererColorBinding>? RendererBindings { get; set; }

    /// The lights that take the tint; null for all below this object.
    public IReadOnlyList<Light>? Lights { get; set; }

    /// A tint always begins from the colours as they were made, so that tints do not add up.
    public void ApplyColor(Color tint)
    {
        BuildCache();
        if (_tintedWith != tint)
        {
            _tintedWith = tint;
            for (var i = 0; i < _tinted.Length; i++)
                _tinted[i] = _authored![i].TintedBy(tint);
        }
        Write(_tinted, tint);
    }

    public void ResetColor()
    {
        if (_authored is not null)
            Write(_authored, null);
    }

    /// The tint at the brightness of the colour.
    public static Color TintColor(Color source, Color tint)
    {
        var luma = 0.299f * source.R + 0.587f * source.G + 0.114f * source.B;
        return new(tint.R * luma, tint.G * luma, tint.B * luma, source.A * tint.A);
    }

    /// Each key keeps its opacity.
    public static Gradient TintGradient(Gradient source, Color tint) =>
        new([.. source.Keys.Select(key => key with { Color = TintColor(key.Color, tint with { A = 1 }) })]);

    protected override void OnCreated() => BuildCache();

    private void BuildCache()
    {
        if (_authored is not null)
            return;
        Bindings ??= [.. FindAll<ParticleEffect>(In.AllChildren).Select(ParticleSystemColorBinding.AllOf)];
        RendererBindings ??=
        [
            .. FindAll<Renderer>(In.AllChildren).Where(renderer => renderer is not ParticleEffect).SelectMany(RendererColorBinding.AllOf),
        ];
        Lights ??= FindAll<Light>(In.AllChildren);

        _authored = [.. Bindings.Select(binding => ParticleColors.Of(binding))];
        _tinted = new ParticleColors[_authored.Length];
        _surfaces = [.. RendererBindings.Select(binding => binding.Read())];
        _lamps = [.. Lights.Select(light => light.Color)];
    }

    private void Write(ParticleColors[] colors, Color? tint)
    {
        for (var i = 0; i < colors.Length; i++)
            colors[i].WriteTo(Bindings![i]);
        for (var i = 0; i < _surfaces.Length; i++)
            RendererBindings![i].Write(_surfaces[i], tint);
        for (var i = 0; i < _lamps.Length; i++)
            if (Lights![i].IsAlive)
                Lights[i].Color = tint is { } color ? TintColor(_lamps[i], color) : _lamps[i];
    }
}
