using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Engine.Assets.Documents;

/// Reads and writes a property for Json as documents do, with code that properties share. Json's own provider compiles code for each
/// property, which slows the start.
internal sealed class SharedValueProvider(PropertyInfo property) : IValueProvider
{
    private readonly DataMember _member = DataMember.Of(property);

    public object? GetValue(object target)
    {
        try
        {
            return _member.Get(target);
        }
        catch (Exception error)
        {
            throw new JsonSerializationException($"'{property.Name}' of {target.GetType().Name} could not be read.", error);
        }
    }

    public void SetValue(object target, object? value)
    {
        try
        {
            _member.Set(target, value);
        }
        catch (Exception error)
        {
            throw new JsonSerializationException($"'{property.Name}' of {target.GetType().Name} could not be set.", error);
        }
    }
}
