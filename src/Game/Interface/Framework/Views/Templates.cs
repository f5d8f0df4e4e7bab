namespace Korrin.UI;

internal static class Templates
{
    /// The first template of this kind in the list.
    public static TView Of<TView>(IEnumerable<View> templates, string missing)
        where TView : View =>
        templates.OfType<TView>().FirstOrDefault(template => template.IsAlive) ?? throw new NotImplementedException(missing);

    /// A copy of the whole template, injected if there are services.
    public static TView Make<TView>(TView template, Transform? parent, Container? services)
        where TView : View => template.SceneObject.Copy(parent, services).Get<TView>();
}
