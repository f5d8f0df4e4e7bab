namespace Engine.Loop;

/// Raises events so that one listener cannot disturb the others. Listeners that are destroyed are skipped, and an error in a listener is
/// logged. All of the engine's events are raised this way.
public static class Telling
{
    extension(Action? listeners)
    {
        public void Tell(object teller)
        {
            foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            {
                if (listener.IsGone)
                    continue;
                try
                {
                    listener();
                }
                catch (Exception error)
                {
                    Current.Log.Error(error, listener.Target ?? teller);
                }
            }
        }
    }

    extension<T>(Action<T>? listeners)
    {
        public void Tell(T news, object teller)
        {
            foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            {
                if (listener.IsGone)
                    continue;
                try
                {
                    listener(news);
                }
                catch (Exception error)
                {
                    Current.Log.Error(error, listener.Target ?? teller);
                }
            }
        }
    }

    extension<T1, T2>(Action<T1, T2>? listeners)
    {
        public void Tell(T1 one, T2 other, object teller)
        {
            foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            {
                if (listener.IsGone)
                    continue;
                try
                {
                    listener(one, other);
                }
                catch (Exception error)
                {
                    Current.Log.Error(error, listener.Target ?? teller);
                }
            }
        }
    }
}
