/*
 * Gives the player a made-up progress and opens one account page on it. Each page class passes a
 * UI value to GoalsScene, which hands it to an OpensGoals component. Its OnStart first feeds
 * tasks, achievements, activities and shops into Login and the game data, partly as the messages
 * that Login handles and partly by writing into the configuration rows. Then it opens the page, or
 * for UI.None the menu with a list of won items.
 */
using Engine;
using ZyQ;

namespace Desktop.Scenes;

/// <summary>A page of the account for somebody who has played a while. Nobody answers its buttons.</summary>
public abstract class GoalsScene(UI page) : TestScene
{
    public override void Build()
    {
        GameScene.Build();
        // Page is set after Add returns, so OnStart has to run later than this assignment.
        var opener = GameScene.BuildScreens().Object.Add<OpensGoals>();
        opener.Page = page;
    }
}

public sealed class TasksPage() : GoalsScene(UI.DailyTask);
public sealed class AchievementsPage() : GoalsScene(UI.Achievement);
public sealed class ActivitiesPage() : GoalsScene(UI.UI_Event);
public sealed class SeasonPage() : GoalsScene(UI.UI_Honor);
public sealed class PassPage() : GoalsScene(UI.UI_ZyqPass);
public sealed class ShopPage() : GoalsScene(UI.UI_Shop);
public sealed class DrawPage() : GoalsScene(UI.GoldTreasure);
public sealed class ExchangePage() : GoalsScene(UI.D_Shop);

/// <summary>What was won, shown over the menu.</summary>
public sealed class Rewards() : GoalsScene(UI.None);

public sealed class OpensGoals : Component
{
    public UI Page { get; set; }

    protected override void OnStart()
    {
        (Login.gold, Login.diamond, Login.ruby, Login.honorIntegral, Login.userData.originalCurrency) = (1850, 96, 20, 45, 34);
        var data = DataManager.GameData;
        data.Add(new Hero { HeroId = 11000001, Quality = 2, HaveCardCount = 3, NeedSimilar = 10 });
        data.Add(new Skin { SkinId = 12000102 });
        TellTasks(data);
        TellAchievements(data);
        TellActivities(data);
        OpenShops(data);
        if (Page != UI.None)
        {
            // The prefab's path comes from the UIConfig row with the same UI value, so a new page
            // class needs such a row.
            ScreenShelf.Of(Object).Open(data.UIConfig.Find(row => row.UI == Page).PrefabResId);
            return;
        }
        UIManager.Ins.ShowLoginUI();
        // The two lists belong together by index, seven ids and seven counts: 21000000 comes 450
        // times, 11000003 twice. Keep them equally long.
        Login.AddRewardItem(CommonRewardType.Other, [21000000, 11000003, 12000302, 22000000, 24000012, 26000000, 13000402], [450, 2, 1, 15, 1, 8, 1], -1);
    }

    private static void TellTasks(GameData data)
    {
        Login.OnForcePassProgressNtf(new game.ForcePassNtf { curForcePass = 330, purchased = false, freeList = { 0, 1 }, seasonEndTime = 9000000 });
        // Both inner messages are created here because the loop adds to their lists.
        var tasks = new game.TaskInfoNtf { dti = new(), sti = new() };
        // Takes the tasks that count for the pass and are not marked DailyOwn; those of type 1 go
        // to the daily list, the rest to the special one.
        foreach (var row in data.TaskInfo.FindAll(static task => task.HaveForcePass && !task.DailyOwn))
        {
            // The id decides the progress: a remainder of 0 gives none, 1 gives half, 2 gives all,
            // so a task of 10 times shows 0, 5 or 10. Task 14 has remainder 2, so the one already
            // rewarded is also complete.
            var task = new game.TaskInfo { Id = row.Id, completed = row.AccomplishTimes * (row.Id % 3) / 2, total = row.AccomplishTimes, rewarded = row.Id == 14 };
            (row.TaskType == 1 ? tasks.dti.daily : tasks.sti.special).Add(task);
        }
        Login.OnFrocePassTaskInfo(tasks);
        // These rows are changed in place and not through a message. Counts are 0, 4 or 8, and the
        // rewarded row 2 is complete with 8.
        foreach (var row in data.DailyTask)
            (row.Count, row.IsComplete, row.Rewarded) = (row.Id % 3 * 4, row.Id % 3 > 0, row.Id == 2);
    }

    private static void TellAchievements(GameData data)
    {
        var achievements = new game.AchievementInfoNtf { AchievementId = 3 };
        foreach (var row in data.AchievementInfo)
        {
            // Odd ids have one level still to collect, even ids none: id 7 is at level 3 with 2
            // received, id 6 at level 2 with 2 received. Id 7 counts 7 * 7 * 3 = 147.
            achievements.info.Add(new game.AchievementData
            {
                id = row.Id, CompleteNumber = row.Id * row.Id * 3, Level = (game.AchievementLevel)(row.Id % 4),
                alreadyReceiveLevel = (game.AchievementLevel)Math.Max(0, row.Id % 4 - row.Id % 2),
            });
        }
        Login.OnAchievementInfoNtf(achievements);
    }

    private static void TellActivities(GameData data)
    {
        Login.OnAccumulateRewardValueInfo(new game.AccumulateRewardValueNtf
        {
            seasonId = 4, currentAccumulateValue = { 45, 36, 17, 4 }, currentRewardIndex = { 1, 3, 1, 0 },
        });
        var activities = new game.ActivityRewardNtf();
        foreach (var row in data.ActivityRewardConfig)
        {
            // Gives three states for somebody at 4 times: a demand of 2 is available and rewarded,
            // 4 is available but not yet rewarded, 7 is neither and shows 4 as its progress.
            activities.list.Add(new game.ActivityRewardData
            {
                Id = row.Id, param1 = Math.Min(4, row.DemandTimes), available = row.DemandTimes <= 4, rewarded = row.DemandTimes < 3,
            });
        }
        foreach (var row in data.DailyActivityRewardConfig)
            activities.dailyList.Add(new game.ActivityRewardData { Id = row.Id, param1 = 1, available = row.DemandTimes == 1, rewarded = row.Id == 1 });
        Login.OnActivityRewardNtf(activities);
    }

    private static void OpenShops(GameData data)
    {
        // Leaves 0 to 3 of each item, so items whose id divides by 4 have none left.
        data.HonorShopConfig.ForEach(static row => row.ResidualNum = row.ItemId % 4);
        var grids = new game.SnatchStoreValueNtf();
        // Ten values per list, the first running 0, 1, 2 and the second 0, 1, so neighbours
        // differ.
        for (int i = 0; i < 10; i++)
        {
            grids.rankGold.Add(i % 3);
            grids.rankRuby.Add(i % 2);
        }
        Login.OnSnatchStoreInfo(grids);
        // This scene has no Phone component, so the one bridge it uses is added by itself, before
        // the page opens.
        new SceneObject("Adverts").Add<TestAndroidCall>();
        Login.userData.goldADeResidueDegree = 3;
        Login.AddShopGift(new game.ShopData
        {
            shopId = 101, closeTime = 9000,
            items =
            {
                Item(11000002, 2, 1, 180), Item(13000302, 1, 1, 750), Item(26000000, 3, 1, 25),
                Item(24000036, 1, 1, 60), Item(12000202, 1, 2, 50), Item(11000005, 1, 1, 180, true),
            },
        });
        Login.AddShopGift(new game.ShopData
        {
            shopId = 201, closeTime = 500000, items = { Item(21000000, 300, 3, 0.04f), Item(26000000, 10, 3, 0.8f), Item(11000004, 3, 3, 4) },
        });
    }

    /// <summary>
    /// Keeps the lists above short: the arguments are item id, count, kind of money and price, then
    /// whether it is sold. The price is a float because some cost less than 1.
    /// </summary>
    private static game.ShopItemData Item(int id, int count, int money, float price, bool isSold = false) =>
        new() { itemId = id, count = count, buyType = money, price = price, sold = isSold };
}
