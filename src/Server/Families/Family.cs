namespace Server;

/// <summary>
/// One family of requests, with what follows from them. A new one is a class in a folder of its own that
/// gets the world if its constructor asks for it; the server finds it by itself. <c>Mail/MailFamily.cs</c> is the one to copy. What it wants to hear of besides
/// requests stands in <c>Moments.cs</c>.
/// </summary>
internal interface IFamily
{
    /// <summary>One line for each request, and for each notice of the login that this family writes or helps to write.</summary>
    void Register(Requests on);
}
