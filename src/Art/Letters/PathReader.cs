using System.Globalization;

namespace Art.Letters;

/// Reads the pen's small language into a sketch.
///
///   M x y            lift the pen and set it down
///   L x y            straight line
///   B cx cy x y      bend around the corner c
///   C ax ay bx by x y  free cubic curve
///   O cx cy rx ry    closed round
///   R x y w h r      closed rectangle with bent corners
///   D x y            dot
///   Z                back to the start
///   w p              pressure from here on, reached along the next line
///   A                the lines that follow are painted areas, not strokes
internal static class PathReader
{
    /// How far a curve reaches into its corner. For a circle it would be 0.55 everywhere. Upper right and lower left corners are squarer
    /// than the other two, so that round letters lean forwards.
    private const float LeadingBend = 0.74f;
    private const float TrailingBend = 0.52f;

    private const int CurveSteps = 14;
    private const float DotPressure = 1.3f;

    public static Sketch Read(string text)
    {
        var reader = new Reader(text);
        reader.Run();
        return reader.Result;
    }

    private sealed class Reader(string text)
    {
        private readonly string[] _words = Split(text);
        private readonly List<PenPoint> _line = [];
        private int _next;
        private bool _painting;
        private float _pressure = 1;

        public Sketch Result { get; } = new();

        public void Run()
        {
            while (_next < _words.Length)
            {
                Step(_words[_next++]);
            }

            Lift();
        }

        private void Step(string command)
        {
            switch (command)
            {
                case "M":
                    Lift();
                    Add(Point());
                    break;
                case "L":
                    Add(Point());
                    break;
                case "B":
                    Bend(Point(), Point());
                    break;
                case "C":
                    Curve(Point(), Point(), Point());
                    break;
                case "O":
                    Round(Point(), Point());
                    break;
                case "R":
                    Rectangle(Point(), Point(), Number());
                    break;
                case "D":
                    Lift();
                    var dot = new PenPoint(Point(), DotPressure);
                    Result.Lines.Add([dot, dot]);
                    break;
                case "Z":
                    Add(_line[0].Position);
                    break;
                case "w":
                    _pressure = Number();
                    break;
                case "A":
                    Lift();
                    _painting = true;
                    break;
                default:
                    throw new FormatException($"The pen knows no '{command}' in \"{text}\".");
            }
        }

        private Vector2 Last => _line[^1].Position;

        private void Add(Vector2 position) => _line.Add(new PenPoint(position, _pressure));

        private void Bend(Vector2 corner, Vector2 end)
        {
            var outward = corner - (Last + end) / 2;
            var reach = outward.X * outward.Y > 0 ? LeadingBend : TrailingBend;
            Curve(Vector2.Lerp(Last, corner, reach), Vector2.Lerp(end, corner, reach), end);
        }

        private void Curve(Vector2 a, Vector2 b, Vector2 end)
        {
            var start = _line[^1];
            for (var step = 1; step <= CurveSteps; step++)
            {
                var t = step / (float)CurveSteps;
                var s = 1 - t;
                var position = s * s * s * start.Position + 3 * s * s * t * a + 3 * s * t * t * b + t * t * t * end;
                _line.Add(new PenPoint(position, float.Lerp(start.Pressure, _pressure, t)));
            }
        }

        private void Round(Vector2 centre, Vector2 radius)
        {
            var x = new Vector2(radius.X, 0);
            var y = new Vector2(0, radius.Y);
            Lift();
            Add(centre - x);
            Bend(centre - x + y, centre + y);
            Bend(centre + x + y, centre + x);
            Bend(centre + x - y, centre - y);
            Bend(centre - x - y, centre - x);
            Lift();
        }

        private void Rectangle(Vector2 min, Vector2 size, float radius)
        {
            var max = min + size;
            Lift();
            Add(new Vector2(min.X, min.Y + radius));
            Add(new Vector2(min.X, max.Y - radius));
            Bend(new Vector2(min.X, max.Y), new Vector2(min.X + radius, max.Y));
            Add(new Vector2(max.X - radius, max.Y));
            Bend(max, new Vector2(max.X, max.Y - radius));
            Add(new Vector2(max.X, min.Y + radius));
            Bend(new Vector2(max.X, min.Y), new Vector2(max.X - radius, min.Y));
            Add(new Vector2(min.X + radius, min.Y));
            Bend(min, new Vector2(min.X, min.Y + radius));
            Lift();
        }

        private void Lift()
        {
            if (_line.Count > 1)
            {
                (_painting ? Result.Areas : Result.Lines).Add([.. _line]);
            }

            _line.Clear();
        }

        private Vector2 Point() => new(Number(), Number());

        private float Number() => float.Parse(_words[_next++], CultureInfo.InvariantCulture);

        private static string[] Split(string text)
        {
            var spaced = string.Concat(
                text.Select(c =>
                    char.IsLetter(c) ? $" {c} "
                    : c == ',' ? " "
                    : c.ToString()
                )
            );
            return spaced.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        }
    }
}
