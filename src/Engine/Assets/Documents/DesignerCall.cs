using System.Reflection;

namespace Engine.Assets.Documents;

/// One call, as a designer wrote it.
internal sealed class DesignerCall(string text, ScenePart target, MethodInfo method, object?[] arguments)
{
    private Action? _plain;

    public void Run()
    {
        if (target.IsGone)
            return;
        if (arguments.Length > 0)
            method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        else if (method.ReturnType == typeof(void))
            (_plain ??= method.CreateDelegate<Action>(target))();
        else
            method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, null, null);
    }

    public DesignerCall For(Func<ScenePart, ScenePart> twin) =>
        new(text, twin(target), method, Array.ConvertAll(arguments, argument => argument is ScenePart part ? twin(part) : argument));

    public override string ToString() => text;
}
