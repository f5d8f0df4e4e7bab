using Korrin.UI;

namespace Korrin.World;

public interface IConversationService
{
    /// Ends when the player has heard all of it.
    Task ShowConversation(ConversationId conversationId, Transform speaker);
}

/// People speak in bubbles, one line after the other.
public sealed class ConversationService(IConversationDatabaseConfiguration database, IUiHintService hints, IPlayerProvider playerProvider) : IConversationService
{
    /// Seconds that a line stays, and for each letter.
    private const float LeastTime = 1.2f, TimePerLetter = 0.045f;
    private static readonly Vector3 OverHead = Vector3.Up * 2.2f;

    public async Task ShowConversation(ConversationId conversationId, Transform speaker)
    {
        var conversation = database.GetConversation(conversationId);
        for (var lines = conversation.GetStartResponses(); lines.Count > 0; lines = conversation.GetUnitResponses(lines[0].NextResponseIds))
        {
            var line = lines[0];
            var mouth = line.UnitType == UnitTeam.Player ? playerProvider.Unit!.Body.Transform : speaker;
            await hints.ShowBubbleMessageAsync(mouth, line.LineLocalizedKey, LeastTime + Texts.Get(line.LineLocalizedKey.ToString()!).Length * TimePerLetter, OverHead);
        }
    }
}

public static class ConversationBindingUtility
{
    public static void BindConversations(Container container)
    {
        container.Bind<ConversationService>();
        container.Bind<ConversationDatabaseConfiguration>();
        container.Bind<UnitNamesConfiguration>();
        container.Bind<ConversationInfoProvider>();
    }
}
