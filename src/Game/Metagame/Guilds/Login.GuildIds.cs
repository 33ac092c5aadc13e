using System.Globalization;

namespace ZyQ;

public static partial class Login
{
    /// <summary>As players write it to each other: at least five digits.</summary>
    public static string GuildIdToString(long id) => id.ToString(CultureInfo.InvariantCulture).PadLeft(5, '0');
}
