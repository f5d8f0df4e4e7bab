/*
 * Turns the marked members of an options object into entries that can be listed, read and changed
 * through reflection. Of finds the members and creates the options; the constructor settles the
 * kind, which decides whether Use, Step or a pick from Choices applies. Value reads from and
 * writes to the object itself, and the only value kept here is the one from before the first
 * write.
 */
using System.Globalization;
using System.Reflection;

namespace Korrin.Cheats;

public enum PanelOptionKind
{
    Button,
    Switch,
    Number,
    Choice,
    Reading,
}

/// One option as the panel shows and changes it.
public sealed class PanelOption
{
    private const double SmallestFraction = 0.01;

    private readonly object _set;
    private readonly CheatOptionAttribute _about;
    private readonly PropertyInfo? _property;
    private readonly MethodInfo? _method;
    private readonly MethodInfo? _choices;
    private readonly Type _type;
    private (bool Is, object? Value) _before;

    private PanelOption(object set, MemberInfo member, CheatOptionAttribute about)
    {
        _set = set;
        _about = about;
        _property = member as PropertyInfo;
        _method = member as MethodInfo;
        _type = _property?.PropertyType ?? typeof(void);
        Label = about.Label ?? member.Name;
        // Looked up among the public methods at once, so a wrong name fails when the option is
        // made, not when its choices are opened.
        if (about.Choices is { } name)
            _choices =
                set.GetType().GetMethod(name)
                ?? throw new ArgumentException($"{set.GetType().Name} has no method {name} to choose {member.Name} from.");
        // The first match wins: a bool without a setter is a Reading, and an int with a choices
        // method is a Choice, not a Number.
        Kind =
            _method is not null ? PanelOptionKind.Button
            : _property is { CanWrite: false } ? PanelOptionKind.Reading
            : _type == typeof(bool) ? PanelOptionKind.Switch
            : _choices is not null || _type.IsEnum ? PanelOptionKind.Choice
            : PanelOptionKind.Number;
    }

    public string Label { get; }
    public CheatCategory Category => _about.Category;
    public (int, int) Order => _about.Order;
    public PanelOptionKind Kind { get; }
    public bool OnlyUp => _about.OnlyUp;

    /// True when the option was changed on the panel.
    public bool IsChanged => _before.Is && !Equals(_before.Value, Value);

    public object? Value
    {
        // DoNotWrapExceptions lets an exception of the option's own code through as it is, without
        // a TargetInvocationException around it. A method has no property and yields null.
        get => _property?.GetValue(_set, BindingFlags.DoNotWrapExceptions, null, null, null);
        set
        {
            // Only the first write records the earlier value, so an option that goes from 5 to 6
            // and back to 5 counts as unchanged again.
            if (!_before.Is)
                _before = (true, Value);
            _property!.SetValue(_set, value, BindingFlags.DoNotWrapExceptions, null, null, null);
        }
    }

    public string Text =>
        Value switch
        {
            null => "–",
            bool isSo => isSo ? "yes" : "no",
            float number => number.ToString("0.###", CultureInfo.InvariantCulture),
            var value => $"{value}",
        };

    /// Where a number stands in its range, 0 to 1; null for a number without limits.
    public float? Share =>
        Kind == PanelOptionKind.Number && double.IsFinite(_about.Max - _about.Min) && _about.Max < int.MaxValue
            ? float.Share((float)_about.Min, (float)_about.Max, Convert.ToSingle(Value, CultureInfo.InvariantCulture))
            : null;

    public IReadOnlyList<object> Choices =>
        _choices is null
            ? [.. Enum.GetValues(_type).Cast<object>()]
            :
            [
                .. (
                    (System.Collections.IEnumerable)_choices.Invoke(_set, BindingFlags.DoNotWrapExceptions, null, null, null)!
                ).Cast<object>(),
            ];

    /// <summary>
    /// The query is lazy: each enumeration makes new options that know nothing of earlier changes,
    /// so IsChanged needs the same objects to be kept.
    /// </summary>
    public static IEnumerable<PanelOption> Of(object set) =>
        from member in set.GetType().GetMembers()
        let about = member.GetCustomAttribute<CheatOptionAttribute>()
        where about is not null
        orderby about.Order
        select new PanelOption(set, member, about);

    /// Runs a method, or turns a switch.
    public void Use()
    {
        if (Kind == PanelOptionKind.Button)
            _method!.Invoke(_set, BindingFlags.DoNotWrapExceptions, null, null, null);
        else if (Kind == PanelOptionKind.Switch)
            Value = !(bool)Value!;
    }

    /// Makes the value one step smaller or larger.
    public void Step(int direction)
    {
        var now = Convert.ToDouble(Value, CultureInfo.InvariantCulture);
        // Rounding to four decimals removes float noise, so 0.3 and a step of 0.1 give 0.4. The
        // limits come last, so a step that would pass one ends on it.
        var next = Math.Clamp(Math.Round(now + direction * StepFrom(now, direction), 4), _about.Min, _about.Max);
        // An int is also held to its own range, because ChangeType throws for a number outside it.
        Value = Convert.ChangeType(
            _type == typeof(int) ? Math.Clamp(next, int.MinValue, int.MaxValue) : next,
            _type,
            CultureInfo.InvariantCulture
        );
    }

    /// Large numbers take large steps: 1 to 10, then by tens, then by hundreds. Fractions go by tenths of that.
    private double StepFrom(double number, int direction)
    {
        if (_about.Step > 0)
            return _about.Step;
        // Up from 10 the step is 10, to 20. Down from 10 the size is 9.99, so the step is 1, to 9,
        // just as from 9 up to 10. Other types take a tenth: 1 goes up to 1.1.
        var size = Math.Abs(number) * (number * direction < 0 ? 0.999 : 1); // the way back is the same
        return _type == typeof(int)
            ? Math.Pow(10, Math.Floor(Math.Log10(Math.Max(size, 1))))
            : Math.Max(Math.Pow(10, Math.Floor(Math.Log10(Math.Max(size, 1))) - 1), SmallestFraction);
    }
}
