using System.IO;
using ZyQ;

namespace Game.Tests.Platform;

public sealed class CrashTests
{
    [Fact]
    public void A_crash_leaves_its_reason_behind()
    {
        string known = Folders.Writable;
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            Folders.Writable = folder.FullName;
            CrashReports.Keep(new InvalidDataException("the sky fell"));
            Assert.Contains("the sky fell", File.ReadAllText(Path.Combine(folder.FullName, CrashReports.FileName)));
        }
        finally
        {
            Folders.Writable = known;
            folder.Delete(recursive: true);
        }
    }
}
