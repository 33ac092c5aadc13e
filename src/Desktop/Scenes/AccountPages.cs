using Engine;
using ZyQ;

namespace Desktop.Scenes;

/// <summary>A page as somebody sees it who has played for a month.</summary>
public abstract class AccountPage : TestScene
{
    protected abstract string Path { get; }

    public override void Build()
    {
        GameScene.Build();
        GameScene.BuildScreens().Object.Add<ShowsAccountPage>().Path = "Prefab/UI/Screens/" + Path;
    }
}

public sealed class HeroList : AccountPage
{
    protected override string Path => "Heroes/Heroes";
}

public sealed class OneHero : AccountPage
{
    protected override string Path => "Heroes/Hero";
}

public sealed class FullBag : AccountPage
{
    protected override string Path => "Bag/Bag";
}

public sealed class ShowsAccountPage : Component
{
    public string Path { get; set; } = "";

    protected override void OnStart()
    {
        MonthOld.Enter();
        ScreenShelf.Of(Object).Open(Path);
    }
}

/// <summary>What a server tells of a player who has been here for a month.</summary>
public static class MonthOld
{
    public static void Enter()
    {
        Login.OnGetUserInfo(new game.UserInfoNtf
        {
            userId = 100001, roleName = "Rowan", level = 14, exp = 4700, gold = 3150, diamond = 240, ruby = 12, icon = 104, iconFrame = 202,
            country = 1, lastHeroId = 11000001, create = 1,
        });
        var heroes = new game.HeroInfoNtf();
        int[] quality = [4, 2, 1, 5];
        for (int i = 0; i < quality.Length; i++)
        {
            int hero = 11000001 + i;
            heroes.heros.Add(new game.Hero
            {
                heroId = hero, quality = quality[i], stars = 60 - i * 17, haveCardCount = 5 - i, defSkinId = 12000101 + i * 100, defWeaponId = 13000101 + i * 100,
                defHeadWearId = i == 0 ? 14000101 : 14000001, defForceId = i == 0 ? 15000301 : 15000001,
            });
            heroes.skins.Add(new game.Skin { skinId = 12000101 + i * 100 });
            heroes.weapons.Add(new game.Weapon { weaponId = 13000101 + i * 100, weaponLv = 2, weaponCount = 3 });
        }
        heroes.skins.Add(new game.Skin { skinId = 12000102 });
        heroes.headwears.AddRange([new game.HeadWear { headWearId = 14000001 }, new game.HeadWear { headWearId = 14000101 }]);
        heroes.forces.AddRange([new game.Force { forceId = 15000001 }]);
        Login.OnHeroInfo(heroes);
        var bag = new game.BagInfoNtf();
        int[] items = [24000011, 24000012, 24000013, 24000014, 24000021, 24000022, 24000023, 24000035, 24000036];
        for (int i = 0; i < items.Length; i++)
            bag.items.Add(new game.Item { uuid = i + 1, itemId = items[i], count = 1 + i * 5 % 7, dateTime = 1 });
        Login.OnBagInfo(bag);
    }
}
