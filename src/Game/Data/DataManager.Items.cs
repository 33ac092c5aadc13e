using System.Globalization;

namespace ZyQ;

/// <summary>Small questions about ids that many tables share.</summary>
public static partial class DataManager
{
    public static ItemType GetItemType(int itemId)
    {
        if (itemId == goldId)
            return ItemType.Gold;
        if (itemId == diamondId)
            return ItemType.Diamond;
        if (itemId == originalCurrencyId)
            return ItemType.OriginalCurrency;
        GameData data = GameData;
        if (data._HeroInfoById.ContainsKey(itemId))
            return ItemType.Hero;
        if (data._SkinInfoById.ContainsKey(itemId))
            return ItemType.Skin;
        if (data._WeaponInfoById.ContainsKey(itemId))
            return ItemType.Weapon;
        if (data._HeadWearInfoById.ContainsKey(itemId))
            return ItemType.HeadWear;
        if (data._ForceInfoById.ContainsKey(itemId))
            return ItemType.Force;
        return data.GetItemInfoById(itemId)?.ItemType == ItemType.TreasureChest ? ItemType.TreasureChest : ItemType.Default;
    }

    public static string GetCountryIconRes(int countryId)
    {
        if (GameData.GetCountryIconConfigById(countryId) is { } country)
            return country.ContinentIcon;
        Log.Warn("没有找到国家资源，资源ID" + countryId.ToString(CultureInfo.InvariantCulture));
        return null;
    }

    public static string GetUserIconRes(int userIconId)
    {
        if (userIconId == 0)
        {
            Log.Warn("头像/头像框/气泡资源/公会图标为空");
            return "";
        }
        if (GameData.GetAccountImageConfigByPlayerIconId(userIconId) is { } image)
            return image.ResourcesIcon;
        Log.Warn("没有找到头像/头像框/气泡资源，资源ID:" + userIconId.ToString(CultureInfo.InvariantCulture));
        return null;
    }
}
