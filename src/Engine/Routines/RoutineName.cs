namespace Engine.Routines;

/// Finds the method that a routine or a task was written as: the compiler hides it in the name of a class.
internal static class RoutineName
{
    public static string Of(object running)
    {
        var type = running is Delegate { Target: { } target } ? target.GetType() : running.GetType();
        // What awaits something is kept in a box of the system's own.
        if (type.IsGenericType && type.GetGenericArguments()[^1] is { Name: ['<', ..] } awaiting)
            type = awaiting;
        var end = type.Name.IndexOf('>');
        return end > 1 && type.Name[0] == '<' ? $"{type.DeclaringType?.Name}.{type.Name[1..end]}" : type.Name;
    }
}
