namespace Korrin.UI;

/// Opens the link of a text that is clicked. Only pages: an address can name a program too.
public sealed class OpenHyperlink : SceneComponent
{
    protected override void OnStarted()
    {
        var text = Get<Label>();
        GetOrAdd<PointerArea>().Clicked += pointer => WebPage.Open(text.LinkAt(pointer.Position));
    }
}
