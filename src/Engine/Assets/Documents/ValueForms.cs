using Newtonsoft.Json.Linq;

namespace Engine.Assets.Documents;

/// The written forms of the engine's values: "#FFB347", [0, 2, 0], "Player". They are the same in documents and in other data.
internal static class ValueForms
{
    public const string Everything = "All";
    private const string Step = "step";

    private static readonly Dictionary<Type, Form> Forms = new()
    {
        [typeof(Vector2)] = Numbers(2, n => new Vector2(n), (Vector2 v) => [v.X, v.Y]),
        [typeof(Vector3)] = Numbers(3, n => new Vector3(n), (Vector3 v) => [v.X, v.Y, v.Z]),
        [typeof(Vector4)] = Numbers(4, n => new Vector4(n), (Vector4 v) => [v.X, v.Y, v.Z, v.W]),
        [typeof(Rect)] = new("[left, bottom, right, top] or an anchor's name", ReadRect, value => Write((Rect)value)),
        [typeof(Quaternion)] = new("[x, y, z] in degrees", ReadRotation, value => Write((Quaternion)value)),
        [typeof(Interval)] = new("[least, greatest] or one number", ReadInterval, value => Write((Interval)value)),
        [typeof(Color)] = new("\"#RRGGBB\", \"#RRGGBBAA\" or [red, green, blue]", ReadColor, value => Write((Color)value)),
        [typeof(Curve)] = new("[[time, value], …] or one number", ReadCurve, value => Write((Curve)value)),
        [typeof(Gradient)] = new("[[time, \"#RRGGBB\"], …] or one colour", ReadGradient, value => Write((Gradient)value)),
        [typeof(Layer)] = new("the name of a layer", token => Layer.Named(Text(token)), value => ((Layer)value).Name),
        [typeof(Layers)] = new("the name of a layer or a list of them", ReadLayers, value => Write((Layers)value)),
    };

    public static bool Has(Type type) => Forms.ContainsKey(type);

    /// Reads a value. A FormatException says what was expected.
    public static object Read(JToken token, Type type)
    {
        var form = Forms[type];
        try
        {
            return form.Read(token);
        }
        catch (Exception error) when (error is InvalidCastException or ArgumentException or OverflowException or FormatException)
        {
            throw new FormatException(
                $"{token.ToString(Newtonsoft.Json.Formatting.None)} is no {type.Name}: it is written as {form.Description}.",
                error
            );
        }
    }

    public static JToken Write(object value) => Forms[value.GetType()].Write(value);

    private static Form Numbers<T>(int count, Func<float[], T> read, Func<T, float[]> write)
        where T : notnull => new($"{count} numbers", token => read(Floats(token, count)), value => new JArray(write((T)value)));

    private static float[] Floats(JToken token, int count)
    {
        if (token is not JArray list || list.Count != count)
            throw new FormatException();
        var numbers = new float[count];
        for (var i = 0; i < count; i++)
            numbers[i] = Number(list[i]);
        return numbers;
    }

    private static float Number(JToken token) =>
        token.Type is JTokenType.Integer or JTokenType.Float ? (float)token : throw new FormatException();

    private static string Text(JToken token) => token.Type == JTokenType.String ? (string)token! : throw new FormatException();

    private static object ReadRect(JToken token)
    {
        if (token.Type == JTokenType.String)
            return typeof(UI.Anchor).GetProperty(Text(token))?.GetValue(null) ?? throw new FormatException();
        var sides = Floats(token, 4);
        return new Rect(new(sides[0], sides[1]), new(sides[2], sides[3]));
    }

    private static JToken Write(Rect rect) => new JArray(rect.Min.X, rect.Min.Y, rect.Max.X, rect.Max.Y);

    /// Reads a rotation. Four numbers are the quaternion itself, as saved data have it.
    private static object ReadRotation(JToken token)
    {
        if (token is JArray { Count: 4 } && Floats(token, 4) is var q)
            return new Quaternion(q[0], q[1], q[2], q[3]);
        var angles = Floats(token, 3);
        return Quaternion.Angles(angles[0], angles[1], angles[2]);
    }

    private static JToken Write(Quaternion rotation) => new JArray(rotation.X, rotation.Y, rotation.Z, rotation.W);

    private static object ReadInterval(JToken token)
    {
        if (token is not JArray)
            return new Interval(Number(token), Number(token));
        var ends = Floats(token, 2);
        return new Interval(ends[0], ends[1]);
    }

    private static JToken Write(Interval interval) => new JArray(interval.Min, interval.Max);

    private static object ReadColor(JToken token)
    {
        if (token is not JArray list)
            return Color.Hex(Text(token));
        var parts = Floats(token, list.Count is 3 or 4 ? list.Count : 3);
        return new Color(parts[0], parts[1], parts[2], parts.Length == 4 ? parts[3] : 1);
    }

    /// Writes a colour as "#…", or as numbers where that would lose precision.
    private static JToken Write(Color color)
    {
        var text = $"#{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}{(color.A == 1 ? "" : $"{Byte(color.A):X2}")}";
        return Color.Hex(text) == color ? text : new JArray(color.R, color.G, color.B, color.A);
    }

    private static int Byte(float part) => (int)Math.Clamp(MathF.Round(part * 255), 0, 255);

    private static object ReadCurve(JToken token)
    {
        if (token is JObject whole)
            return new Curve(Keys((JArray)whole["keys"]!)) { Before = Edge(whole["before"]), After = Edge(whole["after"]) };
        return token is JArray keys ? new Curve(Keys(keys)) : Curve.Constant(Number(token));
    }

    private static CurveEdge Edge(JToken? token) => token is null ? CurveEdge.Hold : Enum.Parse<CurveEdge>(Text(token), ignoreCase: true);

    /// Reads the keys of a curve. [time, value] is joined to its neighbours by straight lines. One or two slopes may follow, or "step".
    private static CurveKey[] Keys(JArray list)
    {
        var points = list.Select(key =>
                key is JArray { Count: >= 2 and <= 4 } ? new Vector2(Number(key[0]!), Number(key[1]!)) : throw new FormatException()
            )
            .ToArray();
        var keys = new CurveKey[points.Length];
        for (var i = 0; i < keys.Length; i++)
        {
            var key = (JArray)list[i];
            var point = points[i];
            var slopeIn =
                key.Count > 2 ? Slope(key[2])
                : i == 0 ? 0
                : Line(points[i - 1], point);
            var slopeOut =
                key.Count > 2 ? Slope(key[key.Count - 1])
                : i == keys.Length - 1 ? 0
                : Line(point, points[i + 1]);
            keys[i] = new(point.X, point.Y, slopeIn, slopeOut);
        }
        return keys;
    }

    private static float Line(Vector2 from, Vector2 to) => from.X == to.X ? float.PositiveInfinity : (to.Y - from.Y) / (to.X - from.X);

    private static float Slope(JToken token) =>
        token.Type == JTokenType.String && Text(token) == Step ? float.PositiveInfinity : Number(token);

    private static JToken Slope(float slope) => float.IsFinite(slope) ? slope : Step;

    private static JToken Write(Curve curve)
    {
        var keys = new JArray(curve.Keys.Select(key => new JArray(key.Time, key.Value, Slope(key.SlopeIn), Slope(key.SlopeOut))));
        if (curve.Before == CurveEdge.Hold && curve.After == CurveEdge.Hold)
            return keys;
        return new JObject
        {
            ["keys"] = keys,
            ["before"] = curve.Before.ToString(),
            ["after"] = curve.After.ToString(),
        };
    }

    private static object ReadGradient(JToken token)
    {
        if (token is not JArray keys || keys.Count > 0 && keys[0] is not JArray)
            return new Gradient(new GradientKey(0, (Color)ReadColor(token)));
        return new Gradient([
            .. keys.Select(key =>
                key is JArray { Count: 2 } ? new GradientKey(Number(key[0]!), (Color)ReadColor(key[1]!)) : throw new FormatException()
            ),
        ]);
    }

    private static JToken Write(Gradient gradient) => new JArray(gradient.Keys.Select(key => new JArray(key.Time, Write(key.Color))));

    private static object ReadLayers(JToken token)
    {
        if (token is JArray names)
            return Layers.Of([.. names.Select(Text)]);
        var name = Text(token);
        return name == Everything ? Layers.All
            : name.Length == 0 ? Layers.None
            : Layers.Of(name);
    }

    private static JToken Write(Layers layers)
    {
        if (layers == Layers.All)
            return Everything;
        return new JArray(Enumerable.Range(0, 32).Where(i => layers.Contains(new(i))).Select(i => new Layer(i).Name));
    }

    private sealed record Form(string Description, Func<JToken, object> Read, Func<object, JToken> Write);
}
