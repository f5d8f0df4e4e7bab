using System.ComponentModel;
using System.Diagnostics.CodeAnalysis;
using Korrin.Common.Metagame.Serialization;
using Newtonsoft.Json;

namespace Korrin.Common.Metagame.Core;

/// An id whose value is a text. Compared letter by letter, written as the plain text everywhere, also as a key.
[JsonConverter(typeof(EntityIdConverter))]
[TypeConverter(typeof(EntityIdKeyConverter))]
public abstract class StringEntityId<TSelf>(string? value) : EntityId<string>(value!), IEquatable<TSelf>
    where TSelf : StringEntityId<TSelf>
{
    public virtual bool Equals(TSelf? other) => this == other;

    public override bool Equals(object? other) => other is TSelf id && Equals(id);

    public override int GetHashCode() => base.GetHashCode();

    public static bool operator ==(StringEntityId<TSelf>? a, StringEntityId<TSelf>? b) => string.Equals(a?.Value, b?.Value);

    public static bool operator !=(StringEntityId<TSelf>? a, StringEntityId<TSelf>? b) => !(a == b);

    [return: NotNullIfNotNull(nameof(id))]
    public static implicit operator string?(StringEntityId<TSelf>? id) => id?.Value;

    public static explicit operator StringEntityId<TSelf>(string? value) => (TSelf)EntityIdFactory.Create(typeof(TSelf), value);
}
