/*
 * Checks arguments and throws on the first broken rule, otherwise returning without a result. The
 * kind of exception depends on the check: ArgumentNullException for null, ArgumentException for
 * empty text or a failed condition, ArgumentOutOfRangeException for ranges and
 * InvalidOperationException for a wrong order of two values. The range checks build on the order
 * checks, and these share Compare, which rejects nulls first.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korrin.Common.Metagame.Utils;

/// Guards for arguments: each passes or throws an error that names the argument.
public static class AssertUtils
{
    public static void NotNull([NotNull] object? argument, string argumentName)
    {
        // The name is checked first because the error for the argument is built from it.
        if (argumentName is null)
            throw new ArgumentNullException(nameof(argumentName));
        if (argument is null)
            throw new ArgumentNullException(argumentName, $"Argument '{argumentName}' can't be null.");
    }

    public static void NotEmpty([NotNull] string? argument, string argumentName)
    {
        // Null must be ruled out before the length is read. Text of spaces alone passes.
        NotNull(argument, argumentName);
        if (argument.Length == 0)
            throw new ArgumentException($"Argument '{argumentName}' can't be empty.", argumentName);
    }

    /// <summary>
    /// The attribute tells the compiler that the condition holds after the call, so a null test
    /// passed here also counts for the code that follows.
    /// </summary>
    public static void IsValidArg(
        [DoesNotReturnIf(false)] bool condition,
        string argumentName,
        string errorMessage = "Invalid value of argument"
    )
    {
        if (!condition)
            throw new ArgumentException(errorMessage, argumentName);
    }

    /// Fails for a value outside of the range, to which both ends belong.
    public static void InRange<T>(T value, string name, T min, T max)
        where T : IComparable<T>
    {
        NotNull(value, name);
        // Reversed bounds fail here with an InvalidOperationException, before the value is
        // compared. Equal bounds are allowed and admit just that value; 1 to 5 admits both 1 and
        // 5.
        LessOrEqual(min, nameof(min), max, nameof(max));
        if (value.CompareTo(min) < 0 || value.CompareTo(max) > 0)
            throw new ArgumentOutOfRangeException(name, $"The argument value must be in range [{min}, {max}].");
    }

    /// Fails for a value outside of the range, to which neither end belongs.
    public static void InRangeExclusive<T>(T value, string name, T min, T max)
        where T : IComparable<T>
    {
        NotNull(value, name);
        // Equal bounds are refused, since nothing lies between them. With 1 and 5, both 1 and 5
        // fail.
        Less(min, nameof(min), max, nameof(max));
        if (value.CompareTo(min) <= 0 || value.CompareTo(max) >= 0)
            throw new ArgumentOutOfRangeException(name, $"The argument value must be in range ({min}, {max}).");
    }

    public static void Less<T>(T value1, string name1, T value2, string name2)
        where T : IComparable<T>
    {
        // CompareTo gives a negative number when the first value is smaller, so zero, meaning
        // equal, fails too.
        if (Compare(value1, name1, value2, name2) >= 0)
            throw WrongOrder(name1, "less than", name2);
    }

    public static void Greater<T>(T value1, string name1, T value2, string name2)
        where T : IComparable<T>
    {
        if (Compare(value1, name1, value2, name2) <= 0)
            throw WrongOrder(name1, "bigger than", name2);
    }

    public static void LessOrEqual<T>(T value1, string name1, T value2, string name2)
        where T : IComparable<T>
    {
        // Only a positive result fails; equal values pass.
        if (Compare(value1, name1, value2, name2) > 0)
            throw WrongOrder(name1, "less than or equal to", name2);
    }

    public static void GreaterOrEqual<T>(T value1, string name1, T value2, string name2)
        where T : IComparable<T>
    {
        if (Compare(value1, name1, value2, name2) < 0)
            throw WrongOrder(name1, "greater than or equal to", name2);
    }

    /// <summary>
    /// Both values are checked for null under their own names, so CompareTo is not called on null.
    /// </summary>
    private static int Compare<T>(T value1, string name1, T value2, string name2)
        where T : IComparable<T>
    {
        NotNull(value1, name1);
        NotNull(value2, name2);
        return value1.CompareTo(value2);
    }

    /// <summary>
    /// Only builds the exception; the caller throws it.
    /// </summary>
    private static InvalidOperationException WrongOrder(string name1, string relation, string name2) =>
        new($"The {name1} value must be {relation} the {name2} value");
}
