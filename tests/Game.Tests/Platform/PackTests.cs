using System.IO;
using ZyQ;

namespace Game.Tests.Platform;

/// <summary>The small services below the patches, and the search for the pack of an asset.</summary>
public sealed class PackTests : IDisposable
{
    private readonly string writable = Folders.Writable;

    public PackTests()
    {
        AssetBundleMgr.Reset();
        Folders.Writable = Directory.CreateTempSubdirectory("packs").FullName;
        Log.Output = null;
    }

    public void Dispose()
    {
        AssetBundleMgr.Reset();
        Directory.Delete(Folders.Writable, recursive: true);
        Folders.Writable = writable;
    }

    [Theory]
    [InlineData("", 0u)]
    [InlineData("123456789", 0xCBF43926u)]
    [InlineData("héros", 0xBB34C8B6u)]
    [InlineData("h?ros", 0xBB34C8B6u)]
    public void Texts_have_the_common_checksum(string text, uint expected) => Assert.Equal(expected, CRC32Cls.ins.GetCRC32Str(text));

    [Theory]
    [InlineData(0, "0 B")]
    [InlineData(1023, "1023 B")]
    [InlineData(1536, "1.5 KB")]
    [InlineData(5_645_379, "5.38 MB")]
    [InlineData(5e12, "4656.61 GB")]
    public void Sizes_are_told_in_words(double size, string expected) => Assert.Equal(expected, FileUpdateMgr.convertFileSize(size));

    [Theory]
    [InlineData(DevicePlatform.Mac, "OSX")]
    [InlineData(DevicePlatform.IPhone, "iOS")]
    [InlineData(DevicePlatform.Web, "WebGL")]
    [InlineData(DevicePlatform.Linux, null)]
    public void Servers_know_platforms_by_their_own_names(DevicePlatform platform, string name) =>
        Assert.Equal(name, AssetBundleUtility.GetPlatformName(platform));

    [Theory]
    [InlineData("Icon/Torvin", typeof(Sprite), "art")]      // one pack only
    [InlineData("ICON/torvin", typeof(Sprite), "art")]
    [InlineData("Hero", typeof(Template), "templates")]      // told apart by the class
    [InlineData("Hero", typeof(Sprite), "art")]
    [InlineData("A/Twin", typeof(Template), "templates")]    // by the place where it was made
    [InlineData("B/Twin", typeof(Template), "more")]
    [InlineData("Twin", typeof(Template), "more")]           // by its ending, the last one wins
    [InlineData("(Twin", typeof(Template), null)]            // no pattern
    [InlineData("Nobody", typeof(Template), null)]
    public void An_asset_is_looked_for_in_one_pack(string name, Type type, string pack)
    {
        Directory.CreateDirectory(AssetBundleUtility.GetPersistentAssetBundlesPlatformPath());
        foreach (string each in new[] { "art", "templates", "more" })
            ContentPack.Write(AssetBundleUtility.GetPersistentAssetBundlesPath() + AssetBundleMgr.GetABName(each), new Dictionary<(string, string), byte[]> { [("text", each)] = [] });
        void Add(string path, Type kind, string where) => AssetBundleMgr.filelist.Add(new AllABInfoData
        {
            filename = path,
            filetype = kind.FullName,
            oldname = "Assets/Resource/" + path,
            abpath = AssetBundleMgr.GetABName(where),
        });
        Add("Icon/Torvin", typeof(Sprite), "art");
        Add("Hero", typeof(Sprite), "art");
        Add("Hero", typeof(Template), "templates");
        Add("A/Twin", typeof(Template), "templates");
        Add("B/Twin", typeof(Template), "more");
        Assert.Equal(pack, AssetBundleMgr.GetAssetBundle(type, name, false)?.Names.Single().Path);
    }

    [Fact]
    public void A_file_is_written_whole_or_not_at_all()
    {
        string file = Path.Combine(Folders.Writable, "new/folder/file");
        Assert.True(IOManager.Instance.WriteFile(file, [1, 2, 3]));
        Assert.True(IOManager.Instance.WriteFile(file, [4]));
        Assert.Equal([4], IOManager.Instance.ReadFile(file));
        Assert.Single(Directory.GetFiles(Path.GetDirectoryName(file)));
        Assert.False(IOManager.Instance.WriteFile(file + "/below", [5]));
        Assert.Null(IOManager.Instance.ReadFile(file + "x"));
        Assert.Equal("", IOManager.Instance.ReadTextFromStreamingAssetsPath("no such text"));
    }
}
