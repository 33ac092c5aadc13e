using Engine;
using ZyQ;

namespace Desktop.Scenes;

/// <summary>What machines do with lists, numbers, tables and the account, with the results beside it.</summary>
public sealed class Workbook : TestScene
{
    public override void Build()
    {
        GameScene.Build();
        GameScene.BuildScreens().Object.Add<ShowsWorkbook>();
    }
}

/// <summary>A small account, once the root has read its tables.</summary>
public sealed class ShowsWorkbook : Component
{
    protected override void OnStart()
    {
        var data = DataManager.GameData;
        data.Add(new Hero { HeroId = 11000001, Stars = 4, IsBuy = true, DefSkinId = 12000101, DefWeaponId = 13000101 });
        data.Add(new Hero { HeroId = 11000003, Stars = 9, IsLimitFree = true, DefSkinId = 12000301, DefWeaponId = 13000301 });
        data.GetHeroInfoById(11000001).IsHaveHero = true;
        data.Add(new Item { uuid = 1, itemId = 24000011, count = 2 });
        data.Add(new Item { uuid = 2, itemId = 24000012, count = 1 });
        data.Add(new GuildInfo { GuildID = "41", MemberCount = 3, HonorStar = 900 });
        data.Add(new GuildInfo { GuildID = "17", MemberCount = 5, HonorStar = 40 });
        data.Add(new Friend { UserId = 1, RoleName = "Bram", Level = 4, FriendStatus = FriendStatus.offline });
        data.Add(new Friend { UserId = 2, RoleName = "Ilse", Level = 9, FriendStatus = FriendStatus.online });
        ScreenShelf.Of(Object).Open("Example/Workbook");
    }
}

/// <summary>A match, and a strip that tells what a machine sees of it.</summary>
public sealed class Reporter : Match
{
    public override void Build()
    {
        base.Build();
        Assets.Instantiate(Assets.Load<Template>("Example/Reporter")!, UIManager.Ins!.Object);
    }
}
