namespace Engine.Loop;

/// How events are raised that nobody may spoil for others, all of the engine's among them:
/// a listener that is gone is passed over, and an error in one is logged and keeps nobody else from hearing.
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
