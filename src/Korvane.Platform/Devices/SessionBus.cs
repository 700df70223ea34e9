using Tmds.DBus.Protocol;

namespace Korvane.Platform.Devices;

/// <summary>An interface of an object on the bus. To watch it anywhere, leave out the service and the path.</summary>
internal readonly record struct BusTarget(string? Service, string? Path, string Interface);

/// <summary>Blocking calls on the desktop's session bus. Every failure is an <see cref="IOException"/>.</summary>
public sealed class SessionBus : IDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    private static readonly BusTarget Portal =
        new("org.freedesktop.portal.Desktop", "/org/freedesktop/portal/desktop", "org.freedesktop.DBus.Properties");

    private readonly DBusConnection _connection;
    private Task _signals = Task.CompletedTask;

    private SessionBus(string address) => _connection = new DBusConnection(address);

    internal delegate void Arguments(ref MessageWriter writer);

    internal delegate T Result<out T>(ref Reader reader);

    /// <summary>Whether the desktop's portal, which acts for programs, is there but does not answer.</summary>
    internal bool IsPortalStuck
    {
        get
        {
            try
            {
                Call(Portal, "Get", "ss", static (ref writer) =>
                {
                    writer.WriteString("org.freedesktop.portal.OpenURI");
                    writer.WriteString("version");
                });
                return false;
            }
            catch (IOException failure)
            {
                return failure.InnerException is TimeoutException;
            }
        }
    }

    /// <summary>Null when no bus answers at the address.</summary>
    public static SessionBus? Connect(string? address)
    {
        if (string.IsNullOrEmpty(address))
            return null;

        var bus = new SessionBus(address);
        try
        {
            Await(() => bus._connection.ConnectAsync().AsTask());
            return bus;
        }
        catch (IOException)
        {
            bus.Dispose();
            return null;
        }
    }

    public void Dispose() => _connection.Dispose();

    internal void Call(BusTarget target, string member, string signature, Arguments write) =>
        Await(() => _connection.CallMethodAsync(Compose(target, member, signature, write)));

    internal T Call<T>(BusTarget target, string member, string signature, Arguments write, Result<T> read) =>
        Await(() => _connection.CallMethodAsync(Compose(target, member, signature, write), ToValueReader(read))).Result;

    /// <summary>Most desktops tell when they lock the screen, each in its own name.</summary>
    internal void WatchLock(Action<bool> handler)
    {
        // Their paths differ, and the sender need not own the service of that name.
        foreach (var desktop in (string[])["gnome", "freedesktop", "xfce", "mate", "cinnamon"])
            Watch(new(null, null, $"org.{desktop}.ScreenSaver"), "ActiveChanged", (ref reader) => reader.ReadBool(), handler);
    }

    /// <summary>Hands the target's signals of that name to the handler, on a pool thread and one after the other.</summary>
    internal void Watch<T>(BusTarget target, string signal, Result<T> read, Action<T> handler)
    {
        var rule = new MatchRule
        {
            Type = MessageType.Signal,
            Sender = target.Service,
            Path = target.Path,
            Interface = target.Interface,
            Member = signal,
        };
        Await(() => _connection.AddMatchAsync(rule, ToValueReader(read), Notify, emitOnCapturedContext: false).AsTask());

        void Notify(Notification<T> notification)
        {
            // Off the connection's own thread, which must stay free to read the answers that a handler may wait for.
            if (notification is { HasValue: true, Value: var value })
                _signals = _signals.ContinueWith(_ => handler(value), TaskScheduler.Default);
        }
    }

    private static MessageValueReader<T> ToValueReader<T>(Result<T> read) => (message, _) =>
    {
        var reader = message.GetBodyReader();
        return read(ref reader);
    };

    private static TTask Await<TTask>(Func<TTask> start) where TTask : Task
    {
        try
        {
            var task = start();
            return task.Wait(Patience) ? task : throw new TimeoutException("The session bus did not answer.");
        }
        catch (Exception exception)
        {
            throw new IOException(exception.GetBaseException().Message, exception);
        }
    }

    private MessageBuffer Compose(BusTarget target, string member, string signature, Arguments write)
    {
        var writer = _connection.GetMessageWriter();
        try
        {
            writer.WriteMethodCallHeader(target.Service, target.Path, target.Interface, member, signature);
            write(ref writer);
            return writer.CreateMessage();
        }
        finally
        {
            writer.Dispose();
        }
    }
}
