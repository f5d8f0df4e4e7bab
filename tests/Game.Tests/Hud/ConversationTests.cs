using Korrin.ProvingGround;
using Korrin.Tests.UI;
using Korrin.UI.ViewMediators;

namespace Korrin.Tests.Hud;

public sealed class ConversationTests
{
    [Fact]
    public void Where_several_lines_may_follow_the_player_chooses()
    {
        using var game = new Interface(services =>
        {
            services.Bind(new Talk());
            services.Bind<ConversationScreenViewMediator>();
        });
        var navigator = game.Get<IUINavigator>();
        var screen = navigator.Show<ConversationScreenViewModel>();
        IWindowViewModelBase? next = null;
        navigator.OnShowScreen += window => next = window;
        var view = game.Installer.ScreensParent.Find<ConversationScreenView>(In.Children)!;
        Assert.Equal("revive/Text", view.CharacterNameLabel.Term);
        Assert.Equal([], Answers());

        screen.RequestNextAction.Execute();
        Assert.Equal(["revive/Help", "revive/GoOn"], Answers());
        view.ShortAnswers[1].Button.Click();
        Assert.Equal([], Answers());
        screen.RequestNextAction.Execute();
        Assert.False(view.SceneObject.IsActiveInScene);
        Assert.IsType<BattleScreenViewModel>(next);

        IEnumerable<string> Answers() => view.ShortAnswers.Where(answer => answer.SceneObject.IsActive).Select(answer => answer.Label.Term);
    }

    /// A question with two answers, the second of which ends the talk.
    private sealed class Talk : IConversationDatabaseConfiguration, IConversationProvider, IConversationInfoProvider
    {
        public ConversationId CurrentConversationId { get; } = new("Test");

        public ConversationDatabaseConfig.Conversation GetConversation(ConversationId conversationId) =>
            new()
            {
                ConversationId = "Test",
                AllUnitResponses =
                [
                    new()
                    {
                        Id = "Question",
                        LineLocalizedKey = new("revive/Text"),
                        NextResponseIds = ["Yes", "No"],
                    },
                    new()
                    {
                        Id = "Yes",
                        UnitType = UnitTeam.Player,
                        ActionIcon = new("chat"),
                        ShortLineLocalizedKey = new("revive/Help"),
                        LineLocalizedKey = new("revive/Help"),
                        NextResponseIds = ["Question"],
                    },
                    new()
                    {
                        Id = "No",
                        UnitType = UnitTeam.Player,
                        ActionIcon = new("exit"),
                        ShortLineLocalizedKey = new("revive/GoOn"),
                        LineLocalizedKey = new("revive/GoOn"),
                    },
                ],
            };

        public LocalizationId GetUnitName(UnitTeam unitTeam, UnitId unitId) => new("revive/Text");

        public Sprite GetUnitIcon(UnitTeam unitTeam, UnitId unitId, EmotionId emotion) => throw new NotSupportedException();
    }
}
