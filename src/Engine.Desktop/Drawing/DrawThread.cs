using System.Runtime.ExceptionServices;

namespace Engine.Desktop.Drawing;

/// The only thread that may call the driver with the window's own context. The game passes it a whole picture and goes on. Before the first
/// pictures of the world it also runs errands, one by one. This works only on X: elsewhere each job runs at once, on the calling thread.
internal sealed unsafe class DrawThread : IDisposable
{
    private readonly object _gate = new();
    private readonly (nint Display, nint Target, nint Context) _window;
    private readonly Thread? _thread;
    private readonly Queue<Action> _errands = [];
    private Action? _job;
    private bool _isBusy;
    private bool _isOnErrand;
    private bool _isOver;
    private ExceptionDispatchInfo? _fault;

    /// Takes the window's context from the calling thread, which cannot draw any more.
    public DrawThread()
    {
        if (SpareContext.FormatOfWindow() is null)
            return;
        _window = (Glx.CurrentDisplay(), Glx.CurrentDrawable(), Glx.CurrentContext());
        Glx.MakeCurrent(_window.Display, 0, 0, 0);
        _thread = new(Run) { IsBackground = true, Name = "Drawing" };
        _thread.Start();
    }

    public bool HasErrands
    {
        get
        {
            lock (_gate)
                return _isOnErrand || _thread is not null && _errands.Count > 0;
        }
    }

    /// Whether no job is waiting or running.
    public bool IsFree
    {
        get
        {
            lock (_gate)
                return !_isBusy && _job is null;
        }
    }

    /// Starts a job after the last one is done, and returns at once. An error of the last job is thrown here.
    public void Begin(Action job)
    {
        Wait();
        if (_thread is null || _isOver)
        {
            job();
            if (!_isOver && _errands.TryDequeue(out var errand))
                errand();
            return;
        }
        lock (_gate)
        {
            _job = job;
            Monitor.PulseAll(_gate);
        }
    }

    /// Waits until all jobs are done.
    public void Wait()
    {
        lock (_gate)
            while (_isBusy || _job is not null)
                Monitor.Wait(_gate);
        Interlocked.Exchange(ref _fault, null)?.Throw();
    }

    public void Do(Action job)
    {
        Begin(job);
        Wait();
    }

    /// Adds an errand, which runs while there is no job. Without a thread of its own, one errand runs after each of the next jobs.
    public void Add(Action errand)
    {
        lock (_gate)
        {
            _errands.Enqueue(errand);
            Monitor.PulseAll(_gate);
        }
    }

    /// Drops all errands except the running one.
    public void DropErrands()
    {
        lock (_gate)
            _errands.Clear();
    }

    private void Run()
    {
        Take();
        while (Next() is { } job)
        {
            try
            {
                job();
            }
            catch (Exception error)
            {
                _fault = ExceptionDispatchInfo.Capture(error); // the game's thread is told when it comes again
            }
            lock (_gate)
            {
                _isBusy = false;
                _isOnErrand = false;
                Monitor.PulseAll(_gate);
            }
        }
        Gl.Finish(); // closing the window removes its textures, and would crash while they are in use
        Glx.MakeCurrent(_window.Display, 0, 0, 0);
    }

    private Action? Next()
    {
        lock (_gate)
        {
            while (!_isOver)
            {
                if (_job is not null)
                {
                    _isBusy = true;
                    var job = _job;
                    _job = null;
                    return job;
                }
                if (_errands.TryDequeue(out var errand))
                {
                    _isOnErrand = true;
                    return errand;
                }
                Monitor.Wait(_gate);
            }
            return null;
        }
    }

    private void Take() => Glx.MakeCurrent(_window.Display, _window.Target, _window.Target, _window.Context);

    /// Gives the window's context back to the caller.
    public void Dispose()
    {
        if (_thread is null)
            return;
        lock (_gate)
        {
            _isOver = true;
            _errands.Clear();
            Monitor.PulseAll(_gate);
        }
        _thread.Join();
        Take();
    }
}
