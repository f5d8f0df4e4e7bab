using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Engine.Assets.Documents;

/// Reads and writes a property as documents do, with code that properties share. The usual way compiles some for each, which a start feels.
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
