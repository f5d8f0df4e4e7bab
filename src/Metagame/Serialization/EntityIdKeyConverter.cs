/*
 * Turns a string into an id of the given kind, because Json.NET reads dictionary keys through a
 * type's TypeConverter and not through its JsonConverter.
 */
using System.ComponentModel;
using System.Globalization;

namespace Korrin.Common.Metagame.Serialization;

/// Lets ids be the keys of maps.
public sealed class EntityIdKeyConverter(Type kind) : TypeConverter
{
    public override bool CanConvertFrom(ITypeDescriptorContext? context, Type sourceType) => sourceType == typeof(string);

    public override object ConvertFrom(ITypeDescriptorContext? context, CultureInfo? culture, object value) =>
        EntityIdFactory.Create(kind, (string)value);
}
