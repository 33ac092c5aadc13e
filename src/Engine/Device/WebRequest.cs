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

    private readonly CancellationTokenSource stop = new();
    private readonly HttpRequestMessage? question;
    private volatile bool done;
    private string? text;

    private WebRequest(string file)
    {
        _ = Task.Run(() => Read(file));
    }

    private WebRequest(string url, HttpContent? fields, float limit)
    {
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

    public byte[] Bytes { get; private set; } = [];

    /// <summary>Read as UTF-8.</summary>
    public string Text => text ??= Encoding.UTF8.GetString(Bytes).TrimStart('\ufeff');

    /// <summary>The part of the answer that has come, as far as the server told its length.</summary>
    public float Progress { get; private set; }

    public static WebRequest Get(string url) => new(url, null, 0);

    /// <summary>Sends a form. With a limit it ends after so many seconds, answered or not.</summary>
    public static WebRequest Post(string url, IEnumerable<KeyValuePair<string, string>> fields, float limit = 0) =>
        new(url, new FormUrlEncodedContent(fields), limit);

    /// <summary>Reads a file of this machine in the same way.</summary>
    public static WebRequest Open(string file) => new(file);

    /// <summary>Ends it if it still runs.</summary>
    public void Dispose() => stop.Cancel();

    private async Task Read(string file)
    {
        try
        {
            Bytes = await File.ReadAllBytesAsync(file, stop.Token);
            (Status, Progress) = (200, 1);
        }
        catch (Exception e)
        {
            Error = e.Message;
        }
        finally
        {
            done = true;
        }
    }

    private async Task Work()
    {
        using var silence = CancellationTokenSource.CreateLinkedTokenSource(stop.Token);
        try
        {
            silence.CancelAfter(Patience);
            using var answer = await Client.SendAsync(question!, HttpCompletionOption.ResponseHeadersRead, silence.Token);
            Bytes = await Receive(answer.Content, silence);
            if (!answer.IsSuccessStatusCode)
                Error = $"{(int)answer.StatusCode} {answer.ReasonPhrase}";
            Status = (int)answer.StatusCode;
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
            question!.Dispose();
            done = true;
        }
    }

    private async Task<byte[]> Receive(HttpContent content, CancellationTokenSource silence)
    {
        long length = content.Headers.ContentLength ?? 0;
        using var stream = await content.ReadAsStreamAsync(silence.Token);
        using var whole = new MemoryStream();
        byte[] part = new byte[81920];
        for (int count; (count = await stream.ReadAsync(part, silence.Token)) > 0;)
        {
            silence.CancelAfter(Patience);
            whole.Write(part, 0, count);
            if (length > 0)
                Progress = (float)whole.Length / length;
        }
        Progress = 1;
        return whole.ToArray();
    }
}
