using System.IO;
using rowpak;

namespace ZyQ;

/// <summary>
/// Owns the tables of the whole process: loads each root once by the name of its class and keeps it, hands out the main
/// root and its tuning row, and knows which heroes, weapons and skins can be offered today.
/// </summary>
public static partial class DataManager
{
    public static int goldId = MoneyIds.Gold;
    public static int diamondId = MoneyIds.Diamond;
    public static int originalCurrencyId = MoneyIds.Original;

    /// <summary>Heroes that can be offered, in the order of their table.</summary>
    public static List<HeroInfo> EnableSelectHeros = new();
    public static int[] AllEnableHeroIDs;
    public static int[] AllEnableWeaponIDs;
    public static int[] AllEnableSkinIDs;
    public static float HurtTextRandomRange;

    private static readonly Dictionary<string, Func<DataObject>> roots = new(StringComparer.Ordinal)
    {
        ["GameData"] = () => new GameData(),
        ["LanguageData"] = () => new LanguageData(),
    };

    private static readonly Dictionary<string, DataObject> sDataObjects = new(StringComparer.Ordinal);
    private static GameData gameData;
    private static Constant constant;

    public static GameData GameData
    {
        get
        {
            if (gameData is null)
                Init();
            return gameData;
        }
    }

    public static Constant Constant
    {
        get
        {
            if (constant is null)
                Init();
            return constant;
        }
    }

    /// <summary>The root of that name, loaded on the first request. None when its file is missing or unreadable; the next request then tries again.</summary>
    public static DataObject GetDataClass(string dataClassName)
    {
        if (sDataObjects.TryGetValue(dataClassName, out DataObject known))
            return known;
        if (!roots.TryGetValue(dataClassName, out Func<DataObject> create))
            throw new ArgumentException($"There is no table root {dataClassName}", nameof(dataClassName));
        DataObject root = create();
        string path = "Data/" + dataClassName;
        byte[] bytes = ReadFile(dataClassName);
        if (bytes is null)
        {
            Log.Info("无法加载数据文件: " + path);
            return null;
        }
        if (!TableFile.TryRead(bytes, root))
        {
            Log.Info("读取数据文件错误: " + path);
            return null;
        }
        Adopt(dataClassName, root);
        return root;
    }

    /// <summary>The file of a root as the newest content has it; none when it is missing.</summary>
    public static byte[] ReadFile(string dataClassName) => Assets.Load<TextAsset>("Data/" + dataClassName).Alive()?.Bytes;

    /// <summary>The same for names that a screen gives: none when there is no such root.</summary>
    public static DataObject FindDataClass(string dataClassName) =>
        dataClassName is not null && roots.ContainsKey(dataClassName) ? GetDataClass(dataClassName) : null;

    public static T GetDataClass<T>(string dataClassName) where T : DataObject => (T)GetDataClass(dataClassName);

    /// <summary>Takes a ready root as if it had been loaded under that name.</summary>
    public static void Adopt(string dataClassName, DataObject root)
    {
        if (root is GameData main)
        {
            if (main.GetConstant() is null)
                throw new InvalidDataException("The table Constant has no row, and nothing runs without it");
            main.KeyRepeated += Log.Warn;
        }
        sDataObjects.Add(dataClassName, root);
    }

    /// <summary>Forgets all tables, so that the next use loads them anew.</summary>
    public static void Reset()
    {
        sDataObjects.Clear();
        gameData = null;
        constant = null;
        EnableSelectHeros = new List<HeroInfo>();
        AllEnableHeroIDs = null;
        AllEnableWeaponIDs = null;
        AllEnableSkinIDs = null;
        HurtTextRandomRange = 0;
    }
}
