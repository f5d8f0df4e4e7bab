namespace Korrin.UI;

/// Opens the link in a clicked text. Only web pages are allowed: an address could also start a program.
public sealed class OpenHyperlink : SceneComponent
{
    protected override void OnStarted()
    {
        var text = Get<Label>();
        GetOrAdd<PointerArea>().Clicked += pointer => WebPage.Open(text.LinkAt(pointer.Position));
    }
}
