using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Korrin.Common.Metagame.Core;

/// Lets an id pass only when it names something.
public static class EntityIdChecks
{
    public static T NotEmpty<T>([NotNull] this T? id, [CallerArgumentExpression(nameof(id))] string argumentName = "")
        where T : EntityId<string>
    {
        AssertUtils.NotEmpty(id?.ToString(), argumentName);
        return id!;
    }
}
