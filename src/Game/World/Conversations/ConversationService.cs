using Korrin.UI;

namespace Korrin.World;

public interface IConversationService
{
    /// Ends when the player has heard all of it.
    Task ShowConversation(ConversationId conversationId);
}

public interface IConversationProvider
{
    /// The one that is shown, or was last.
    ConversationId CurrentConversationId { get; }
}

public sealed class ConversationService(IUINavigator uiNavigator) : IConversationService, IConversationProvider
{
    public ConversationId CurrentConversationId { get; private set; } = new();

    public async Task ShowConversation(ConversationId conversationId)
    {
        CurrentConversationId = conversationId;
        var isOver = false;
        var screen = uiNavigator.Show<ConversationScreenViewModel>();
        screen.Hide.AddListener(Complete);
        try
        {
            await Wait.Until(() => isOver);
        }
        finally
        {
            screen.Hide.RemoveListener(Complete);
        }

        void Complete(Action? _) => isOver = true;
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
