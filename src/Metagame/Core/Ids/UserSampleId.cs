namespace Korrin.Common.Metagame.Core;

/// The number of the group of players that this installation belongs to.
public sealed class UserSampleId(int value = 0) : EntityId<int>(value), IEquatable<UserSampleId>
{
    public bool Equals(UserSampleId? other) => Value == (int)other;

    public override bool Equals(object? other) => other is UserSampleId id && Equals(id);

    public override int GetHashCode() => base.GetHashCode();

    public static bool operator ==(UserSampleId? a, UserSampleId? b) => a?.Value == b?.Value;

    public static bool operator !=(UserSampleId? a, UserSampleId? b) => !(a == b);

    public static implicit operator int(UserSampleId? id) => id?.Value ?? 0;

    public static explicit operator UserSampleId(int value) => new(value);
}
