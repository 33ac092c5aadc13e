/*
 * Serves a folder over HTTP on the loopback address. The constructor opens the port and starts
 * Work, which waits for questions and hands each to Answer on a task of its own; Answer asks the
 * Asked hook first and then looks for a file below root. Run sets that hook to log paths and to
 * make the server list itself, then sleeps while the tasks serve. Dispose closes the listener,
 * which ends Work.
 */
using System.Net;

namespace ContentCompiler.Releases;

/// <summary>Gives the files of a folder to programs on this machine, to try releases before anybody else sees them.</summary>
internal sealed class FileServer : IDisposable
{
    private readonly HttpListener listener = new();
    private readonly string root;

    public FileServer(string root, int port)
    {
        // Kept without a closing separator because Answer adds one before it compares: with
        // /srv/out as root, /srv/out2/a fails the test.
        this.root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(root));
        Address = $"http://127.0.0.1:{port}";
        listener.Prefixes.Add(Address + "/");
        listener.Start();
        _ = Task.Run(Work);
    }

    public string Address { get; }

    /// <summary>Told of each question before it is answered. It may answer itself, and then says true.</summary>
    public Func<string, HttpListenerResponse, bool>? Asked { get; set; }

    public static int Run(string root, int port)
    {
        using var server = new FileServer(root, port);
        server.Asked = (path, answer) =>
        {
            Console.WriteLine(path);
            if (path != Release.ServerList)
                return false;
            // The release may be made for another address.
            answer.Close(Release.ServerListOf(server.Address + "/"), willBlock: true);
            return true;
        };
        Console.WriteLine($"{server.Address} serves {root}; Ctrl+C ends it");
        Thread.Sleep(Timeout.Infinite);
        return 0;
    }

    public void Dispose() => listener.Close();

    private async Task Work()
    {
        while (listener.IsListening)
        {
            try
            {
                var question = await listener.GetContextAsync();
                // Not awaited, so a long download doesn't hold up the next question. Asked can
                // therefore run on several threads at once.
                _ = Task.Run(() => Answer(question));
            }
            catch (Exception e) when (e is HttpListenerException or ObjectDisposedException)
            {
                return;
            }
        }
    }

    private void Answer(HttpListenerContext question)
    {
        try
        {
            string path = Uri.UnescapeDataString(question.Request.Url!.AbsolutePath).TrimStart('/');
            // True means that the hook has closed the response, so nothing may touch it after
            // this.
            if (Asked?.Invoke(path, question.Response) == true)
                return;
            string file = Path.GetFullPath(Path.Combine(root, path));
            // GetFullPath has resolved any ".." by now, so the test sees where the path really
            // leads.
            if (!file.StartsWith(root + Path.DirectorySeparatorChar, StringComparison.Ordinal) || !File.Exists(file))
            {
                question.Response.StatusCode = 404;
                question.Response.Close();
                return;
            }
            using var stream = File.OpenRead(file);
            // Must be set before the first byte of the body, since the headers leave with it.
            question.Response.ContentLength64 = stream.Length;
            stream.CopyTo(question.Response.OutputStream);
            question.Response.Close();
        }
        catch (Exception e) when (e is HttpListenerException or IOException or ObjectDisposedException)
        {
            // Who asked is gone.
            question.Response.Abort();
        }
    }
}
