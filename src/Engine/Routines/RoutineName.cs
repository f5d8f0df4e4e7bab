namespace Engine.Routines;

/// Finds the method that a routine was written as: the compiler hides it in the name of a class.
internal static class RoutineName
{
    public static string Of(Routine routine)
    {
        var type = routine.GetType();
        var end = type.Name.IndexOf('>');
        return end > 1 && type.Name[0] == '<' ? $"{type.DeclaringType?.Name}.{type.Name[1..end]}" : type.Name;
    }
}
