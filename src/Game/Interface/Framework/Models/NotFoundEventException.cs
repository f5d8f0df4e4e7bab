namespace Korrin.UI;

public sealed class NotFoundEventException : Exception
{
    public NotFoundEventException() { }

    public NotFoundEventException(string eventName, Type type)
        : base($"Can't find event({eventName} in {type.Name})") { }
}
