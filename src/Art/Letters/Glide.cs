using System.Runtime.CompilerServices;

namespace Art.Letters;

/// A part of a stroke, drawn with the round nib, in nib space.
internal readonly struct Glide
{
    private readonly Vector2 _start;
    private readonly Vector2 _along;
    private readonly float _length;
    private readonly float _slip;
    private readonly float _startPressure;
    private readonly float _gain;
    private readonly bool _startsSharp;
    private readonly bool _endsSharp;

    public Glide(PenPoint start, PenPoint end, bool startsSharp = false, bool endsSharp = false)
    {
        _start = start.Position;
        _length = Vector2.Distance(start.Position, end.Position);
        _along = _length < 1e-5f ? Vector2.UnitX : (end.Position - start.Position) / _length;
        _slip = Vector2.Dot(Nib.Touch(new Vector2(-_along.Y, _along.X)), _along);
        _startPressure = start.Pressure;
        _gain = end.Pressure - start.Pressure;
        _startsSharp = startsSharp;
        _endsSharp = endsSharp;
    }

    /// Half the width of a line that would just reach the point.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Distance(Vector2 point)
    {
        var offset = point - _start;
        var along = Vector2.Dot(offset, _along);
        var aside = offset.Y * _along.X - offset.X * _along.Y;

        // At a sharp end the sides end where the square nib touches them. The rest belongs to the `Tip`.
        var cut = along - aside * _slip;
        if (_startsSharp && cut < 0 || _endsSharp && cut > _length)
        {
            return float.MaxValue;
        }

        if (_startsSharp && along < 0 || _endsSharp && along > _length)
        {
            return MathF.Abs(aside) / (along < 0 ? _startPressure : _startPressure + _gain);
        }

        return Round(along, aside);
    }

    /// A quick lower bound of the distance.
    public float AtLeast(Vector2 point)
    {
        var offset = point - _start;
        return Round(Vector2.Dot(offset, _along), offset.Y * _along.X - offset.X * _along.Y);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private float Round(float along, float aside)
    {
        var nearest = Math.Clamp(along, 0, _length);
        var part = _length < 1e-5f ? 0 : nearest / _length;
        return new Vector2(along - nearest, aside).Length() / (_startPressure + _gain * part);
    }
}

/// The square nib at a point where the pen was set down, turned sharply or lifted.
internal readonly record struct Tip(Vector2 Position, float Size)
{
    public float Distance(Vector2 point) => Nib.SquareLength(point - Position) / Size;
}
