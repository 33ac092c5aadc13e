using System.Text;

namespace Engine;

/// <summary>
/// A question to a web server, answered beside the drawn frames: a routine yields it, others look at <see cref="Done"/>.
/// It never follows a way from https to http.
/// </summary>
public sealed class WebRequest : IJob, IDisposable
{
    private static readonly HttpClient Client = new(new SocketsHttpHandler { UseCookies = false, PooledConnectionLifetime = TimeSpan.FromMinutes(2) })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    /// <summary>Bytes that an answer may have where nobody has told its length.</summary>
    public const long MostUntold = 16 << 20;

    private readonly CancellationTokenSource stop = new();

    /// <summary>Where the answer is written while it comes; none keeps it in memory.</summary>
    private readonly string? file;
    private readonly long most;
    private readonly HttpRequestMessage? question;
    private volatile bool done;
    private string? text;

    private WebRequest(string packaged, string? file)
    {
        this.file = file;
        most = long.MaxValue;
        _ = Task.Run(() => Read(packaged));
    }

    private WebRequest(string url, HttpContent? fields, float limit, long most = MostUntold, string? file = null)
    {
        (this.most, this.file) = (most, file);
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
        {
            Error = "the address is neither http nor https";
            done = true;
            return;
        }
        question = new HttpRequestMessage(fields is null ? HttpMethod.Get : HttpMethod.Post, address) { Content = fields };
        if (limit > 0)
            stop.CancelAfter(TimeSpan.FromSeconds(limit));
        _ = Task.Run(Work);
    }

    /// <summary>For how long a server may say nothing.</summary>
    internal static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(15);

    public bool Done => done;

    /// <summary>0 without an answer.</summary>
    public int Status { get; private set; }

    /// <summary>None when the answer is good; else why there is none, or its status.</summary>
    public string? Error { get; private set; }

    /// <summary>No answer came, or not all of it.</summary>
    public bool IsNetworkError => Error is not null && Status == 0;

    /// <summary>The answer is there, but the disk doesn't take it.</summary>
    public bool IsDiskError { get; private set; }

    /// <summary>Empty when a file takes them.</summary>
    public byte[] Bytes { get; private set; } = [];

    /// <summary>Read as UTF-8.</summary>
    public string Text => text ??= Encoding.UTF8.GetString(Bytes).TrimStart('\ufeff');

    /// <summary>The part of the answer that has come, as far as the server told its length.</summary>
    public float Progress { get; private set; }

    /// <summary>An answer with more bytes than that is none.</summary>
    public static WebRequest Get(string url, long most = MostUntold) => new(url, null, 0, most);

    /// <summary>Lays the answer into a file while it comes. One that isn't whole is taken away again.</summary>
    public static WebRequest Download(string url, string file, long most) => new(url, null, 0, most, file);

    /// <summary>Sends a form. With a limit it ends after so many seconds, answered or not.</summary>
    public static WebRequest Post(string url, IEnumerable<KeyValuePair<string, string>> fields, float limit = 0) =>
        new(url, new FormUrlEncodedContent(fields), limit);

    /// <summary>Reads a file of this machine in the same way.</summary>
    public static WebRequest Open(string file) => new(file, null);

    /// <inheritdoc cref="Open"/>
    public static WebRequest Copy(string from, string file) => new(from, file);

    /// <summary>Ends it if it still runs.</summary>
    public void Dispose() => stop.Cancel();

    private Task Read(string packaged) => Answer(async silence =>
    {
        await using var source = new FileStream(packaged, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete, 1, useAsync: true);
        await Receive(source, source.Length, silence);
        Status = 200;
    });

    private Task Work() => Answer(async silence =>
    {
        using var sent = question!;
        using var answer = await Client.SendAsync(sent, HttpCompletionOption.ResponseHeadersRead, silence.Token);
        await using var source = await answer.Content.ReadAsStreamAsync(silence.Token);
        await Receive(source, answer.Content.Headers.ContentLength ?? 0, silence);
        if (!answer.IsSuccessStatusCode)
            Error = $"{(int)answer.StatusCode} {answer.ReasonPhrase}";
        Status = (int)answer.StatusCode;
    });

    private async Task Answer(Func<CancellationTokenSource, Task> take)
    {
        using var silence = CancellationTokenSource.CreateLinkedTokenSource(stop.Token);
        try
        {
            silence.CancelAfter(Patience);
            await take(silence);
        }
        catch (OperationCanceledException)
        {
            Error = "the server takes too long to answer";
        }
        catch (Exception e)
        {
            Error = e.Message;
        }
        finally
        {
            if (Error is not null && file is not null)
                TakeAway(file);
            done = true;
        }
    }

    private async Task Receive(Stream source, long length, CancellationTokenSource silence)
    {
        if (length > most)
            throw new InvalidDataException($"the answer has {length} bytes, and {most} are the most");
        await using var whole = Begin(length);
        byte[] part = new byte[81920];
        long taken = 0;
        for (int count; (count = await source.ReadAsync(part, silence.Token)) > 0;)
        {
            silence.CancelAfter(Patience);
            if ((taken += count) > most)
                throw new InvalidDataException($"the answer has more than {most} bytes");
            ToDisk(() => whole.Write(part, 0, count));
            if (length > 0)
                Progress = (float)taken / length;
        }
        ToDisk(() => (whole as FileStream)?.Flush(flushToDisk: true));
        Progress = 1;
        if (whole is MemoryStream inMemory)
            Bytes = inMemory.ToArray();
    }

    private Stream Begin(long length)
    {
        if (file is null)
            return new MemoryStream((int)length);
        Stream? begun = null;
        ToDisk(() =>
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            begun = new FileStream(file, FileMode.Create, FileAccess.Write);
        });
        return begun!;
    }

    private void ToDisk(Action write)
    {
        try
        {
            write();
        }
        catch (Exception e) when (file is not null && e is IOException or UnauthorizedAccessException)
        {
            IsDiskError = true;
            throw;
        }
    }

    private static void TakeAway(string file)
    {
        try
        {
            File.Delete(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error(e.Message);
        }
    }
}
