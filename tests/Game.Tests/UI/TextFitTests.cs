using System.Text.RegularExpressions;
using Korrin.ProvingGround;

namespace Korrin.Tests.UI;

/// Translations are longer than the texts for which a window was designed. The windows stay inactive here, because boxes know their sizes
/// anyway.
public sealed partial class TextFitTests : EngineTest
{
    /// In units of the interface. This is 11 pixels on a screen with 720 lines.
    private const float SmallestText = 16.5f;
    private const float SmallestOnButton = 19;
    private const float Step = 0.5f;

    private readonly SceneObject _screen;
    private readonly List<string> _misfits = [];

    public TextFitTests()
    {
        MadeAssets.AddTo(Assets);
        GameFont.Use();
        _screen = new("Screen") { IsActive = false };
        _screen.Add(new UiBox { Size = new(1920, 1080) });
    }

    [Fact]
    public void Windows_have_room_for_their_own_texts()
    {
        foreach (var document in Assets.List("UI").Where(path => !IsNoTemplate(path)))
        {
            var window = Open(document);
            foreach (var text in window.FindAll<LocalizedLabel>(In.AllChildren))
                if (text.Term.Length > 0)
                    Check(document, text.Get<Label>(), text.Term);
            foreach (var face in window.FindAll<ButtonFace>(In.AllChildren))
                if (Texts.Find(face.Text) is not null)
                    CheckWords(document, face, Looks.Button, face.RoomForText, face.TextSize, face.Text);
            foreach (var face in window.FindAll<TabFace>(In.AllChildren))
                if (Texts.Find(face.Text) is not null)
                    CheckWords(document, face, Looks.Strong, face.RoomForText, face.TextSize, face.Text);
        }
        Assert.True(_misfits.Count == 0, string.Join("\n", _misfits));
    }

    [Theory]
    [InlineData("UI/Parts/SkillDetails", "Name", "skill/")]
    [InlineData("UI/Parts/SkillDetails", "Text", "skill_info/")]
    [InlineData("UI/HeroesScreen", "About", "hero_info/")]
    [InlineData("UI/HeroesScreen", "Name", "hero/")]
    [InlineData("UI/ProgressBarPopup", "Header", "task/,go/")]
    [InlineData("UI/MissionsJournalPopup", "Name", "mission/")]
    [InlineData("UI/Parts/TextNotification", "Text", "task/,go/,notification/")]
    [InlineData("UI/Parts/TextNotification", "Text", "mission/Failed")]
    [InlineData("UI/Parts/RewardNotification", "Text", "camp/Cleared")]
    [InlineData("UI/Parts/GlobalHint", "Text", "ui_hint_message/,hint/")]
    [InlineData("UI/Parts/LabelInteractiveButton", "Text", "interaction/")]
    [InlineData("UI/Parts/SpeechBubble", "Text", "say/,companion_says/")]
    [InlineData("UI/ConversationScreen", "Text", "say/")]
    [InlineData("UI/ConversationScreen", "Name", "people/")]
    [InlineData("UI/DialoguePopup", "Text", "radio/,say/")]
    [InlineData("UI/Parts/LogbookEntry", "Label", "reward/")]
    [InlineData("UI/Parts/GiftDay", "Label", "reward/")]
    [InlineData("UI/Parts/OutfitCard", "Goal", "goal/,logbook/OutfitInfo")]
    [InlineData("UI/Parts/Wish", "Task", "goal/")]
    [InlineData("UI/Parts/Wish", "Name", "outfit/")]
    [InlineData("UI/Parts/FavourCard", "Text", "favour/")]
    [InlineData("UI/Parts/ShopCard", "Name", "outfit/")]
    [InlineData("UI/Parts/ShopCard", "Text", "shop/")]
    [InlineData("UI/Parts/OutfitCard", "Name", "outfit/")]
    [InlineData("UI/Parts/GadgetFamily", "Name", "gadget_family/")]
    [InlineData("UI/HouseTestScreen", "Question", "houses/")]
    [InlineData("UI/Parts/QuizAnswer", "Words", "answer/")]
    [InlineData("UI/UnlockGadgetScreen", "Title", "equipment/")]
    [InlineData("UI/UnlockSkillScreen", "Title", "skill/")]
    [InlineData("UI/SaveTroublePopup", "Title", "news/SaveTitle")]
    [InlineData("UI/SaveTroublePopup", "Text", "news/Save")]
    [InlineData("UI/StartFailurePopup", "Text", "news/Start")]
    [InlineData("World/Shops/TagBoard", "Text", "tip/,skill/WizardMain_RisePlease")]
    public void Every_text_fits_where_it_is_shown(string document, string place, string terms)
    {
        var label = Open(document).FindAll<Label>(In.AllChildren).First(label => label.SceneObject.Name == place);
        foreach (var term in terms.Split(',').SelectMany(Texts.TermsIn))
            Check(document, label, term);
        Assert.True(_misfits.Count == 0, string.Join("\n", _misfits));
    }

    /// Documents of lists, looks and motions are not templates.
    private static bool IsNoTemplate(string path) =>
        path.Contains("/Looks/")
        || path.Contains("/Materials/")
        || path.Contains("/Clips/")
        || path is "UI/Screens" or "UI/Popups" or "UI/Notifications" or "UI/Components" or "UI/Fields";

    private SceneObject Open(string document)
    {
        var opened = Assets.Load<SceneObject>(document).Copy(_screen.Transform);
        // A sign in the world has its own canvas, which has no size while it is inactive.
        if (opened.Find<Canvas>() is { IsInWorld: true } canvas)
            opened.Add(new UiBox { Size = canvas.DesignSize });
        return opened;
    }

    private void Check(string document, Label label, string term)
    {
        var wanted = label.FontSize > 0 ? label.FontSize : label.Look!.Size;
        Check($"{document}/{label.SceneObject.Name}", label, label.Get<UiBox>().Size, wanted, MathF.Min(SmallestText, wanted), term);
    }

    private void CheckWords(string document, SceneComponent face, TextLook look, float room, float wanted, string term)
    {
        var words = new SceneObject("Words").Add(new Label { Look = look, Wraps = false });
        Check(
            $"{document}/{face.SceneObject.Name}",
            words,
            new(room, float.PositiveInfinity),
            wanted,
            MathF.Min(SmallestOnButton, wanted),
            term
        );
    }

    private void Check(string place, Label label, Vector2 room, float wanted, float smallest, string term)
    {
        foreach (var language in Texts.Languages)
        {
            label.Text = Placeholder().Replace(Texts.Find(term, language)!, "88");
            label.FontSize = wanted;
            while (label.SizeFor(room.X) is var need && (need.X > room.X + 0.5f || need.Y > room.Y + 0.5f) && label.FontSize > 1)
                label.FontSize -= Step;
            if (label.FontSize < smallest)
                _misfits.Add($"{place}: {term} in {language} is {label.FontSize} high: {label.Text}");
        }
    }

    [GeneratedRegex("{[^}]*}")]
    private static partial Regex Placeholder();
}
