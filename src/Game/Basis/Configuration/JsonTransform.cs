/*
 * Rewrites a JSON tree in place, led by a second tree that is only read. Apply walks both
 * together, going down where each has an object under the same name, and then runs the verbs of
 * that part through Run, which picks the targets. Merge calls Apply again, so verbs also work
 * inside a merged value. An exception may leave the document half changed; GameConfigModifier
 * therefore works on a throwaway tree and drops it on failure.
 */
using Newtonsoft.Json.Linq;

namespace Korrin.Infrastructure;

/// Changes a document by the rules of another one. Members are merged: objects into objects, lists are appended, all other values are
/// replaced. Four verbs do more, each with a value, or with { "@path": "$.Heroes[?(@.Id == 'Vezi')]", "@value": … } for parts deeper
/// inside: "@remove", "@rename", "@replace" and "@merge".
public static class JsonTransform
{
    private const string Prefix = "@";
    private const string PathMember = Prefix + "path";
    private const string ValueMember = Prefix + "value";

    private static readonly (string Name, Action<JToken, JToken> Do)[] Verbs =
    [
        (Prefix + "remove", Remove),
        (Prefix + "rename", Rename),
        (Prefix + "replace", Replace),
        (Prefix + "merge", Merge),
    ];

    public static void Apply(JObject transformation, JObject document)
    {
        if (
            transformation
                .Properties()
                .FirstOrDefault(member => member.Name.StartsWith(Prefix) && Array.TrueForAll(Verbs, verb => verb.Name != member.Name)) is
            { } unknown
        )
            throw new FormatException($"There is no verb {unknown.Name}.");

        // Parts that both documents have are merged first, then this part's verbs are applied.
        foreach (var member in transformation.Properties().Where(member => !member.Name.StartsWith(Prefix)))
        {
            if (member.Value is JObject inner && document[member.Name] is JObject part)
                Apply(inner, part);
            else
                MergeMember(document, member.Name, member.Value);
        }
        foreach (var (name, verb) in Verbs)
        {
            if (transformation[name] is not { } value)
                continue;
            foreach (var one in value is JArray list ? [.. list] : new[] { value })
                Run(verb, one, document);
        }
    }

    private static void Run(Action<JToken, JToken> verb, JToken value, JObject document)
    {
        if (value is not JObject wish || wish[PathMember] is not { } path)
        {
            verb(document, value);
            return;
        }
        foreach (var target in document.SelectTokens((string)path!).ToList())
            verb(target, wish[ValueMember] ?? JValue.CreateNull());
    }

    /// Removes members by their names, the part itself where the value is true, or what a path finds.
    private static void Remove(JToken target, JToken value)
    {
        if (target is JObject part && value.Type == JTokenType.String)
            part.Remove((string)value!);
        else if (value.Type is JTokenType.Null || value.Type == JTokenType.Boolean && (bool)value)
            Drop(target);
    }

    private static void Drop(JToken target)
    {
        // A root has no parent to leave, so it is emptied. A member's value can't be taken out
        // alone, since a JProperty must hold one; the whole member goes.
        if (target.Parent is null)
            ((JObject)target).RemoveAll();
        else if (target.Parent is JProperty member)
            member.Remove();
        else
            target.Remove();
    }

    private static void Rename(JToken target, JToken value)
    {
        if (value is JValue name && target.Parent is JProperty own)
        {
            own.Replace(new JProperty((string)name!, target));
            return;
        }
        if (target is not JObject part || value is not JObject names)
            throw new FormatException("A new name is wanted, or old names with new ones.");
        // Each member keeps its place and value. Old names that are absent are skipped; a new name
        // that another member already bears makes Json.NET throw.
        foreach (var (old, name2) in names)
            if (part.Property(old) is { } member)
                member.Replace(new JProperty((string)name2!, member.Value));
    }

    private static void Replace(JToken target, JToken value)
    {
        // The clone keeps the transformation's own tree intact, so one value can be put at several
        // matches. A root can only take the members of another object; other values leave it as it
        // is.
        if (target.Parent is not null)
            target.Replace(value.DeepClone());
        else if (target is JObject root && value is JObject with)
            root.ReplaceAll(with.DeepClone().Children());
    }

    private static void Merge(JToken target, JToken value)
    {
        if (target is JObject part && value is JObject with)
            Apply(with, part);
        else if (target is JArray list && value is JArray more)
            Append(list, more);
        else
            Replace(target, value);
    }

    private static void MergeMember(JObject document, string name, JToken value)
    {
        if (document[name] is JArray list && value is JArray more)
            Append(list, more);
        else
            document[name] = value.DeepClone();
    }

    private static void Append(JArray list, JArray more)
    {
        foreach (var item in more)
            list.Add(item.DeepClone());
    }
}
