namespace Engine.Routines;

/// Finds the name of the method behind a routine or task. The compiler puts it into the name of a class.
internal static class RoutineName
{
    public static string Of(object running)
    {
        var type = running is Delegate { Target: { } target } ? target.GetType() : running.GetType();
        // The state of an awaiting method is wrapped in a generic system type.
        if (type.IsGenericType && type.GetGenericArguments()[^1] is { Name: ['<', ..] } awaiting)
            type = awaiting;
        var end = type.Name.IndexOf('>');
        return end > 1 && type.Name[0] == '<' ? $"{type.DeclaringType?.Name}.{type.Name[1..end]}" : type.Name;
    }
}
