/*
 * Builds the honours of the card on screen from HonorConfig and changes which of them are on
 * display. An answer with a card's data leads to ListHonours, or to RememberHonours when only the
 * earlier state was wanted. Both clear their list in GameData and fill it again with one row for
 * each honour of the table. OnPresentHonorReq works on the rows that ListHonours has left there,
 * so it changes nothing while that list is empty.
 */
using System.Globalization;

namespace ZyQ;

/// <summary>Honours of the player on screen. No server tells how far he has come with them: all begin unearned.</summary>
public static partial class Login
{
    [ScreenEvent(ZyQUIEvent.PresentHonor)]
    public static void OnPresentHonorReq(int honorId, int presentIndex, int wait = 10) =>
        Ask<game.PresentHonorAck>(new game.PresentHonorReq { honorId = honorId, presentIndex = presentIndex }, wait, _ =>
        {
            // A place on display holds one honour. If honour 12 goes to place 2 while honour 9 is
            // there, 12 gets index 2 and 9 falls back to -1. A negative index takes the honour
            // down and leaves the others alone.
            foreach (var honour in DataManager.GameData.PlayerHonorData)
            {
                if (honour.Id == honorId)
                    honour.PresentIndex = presentIndex;
                else if (presentIndex >= 0 && honour.PresentIndex == presentIndex)
                    honour.PresentIndex = -1;
            }
            UIEventSystem.DispachEvent(ZyQUIEvent.PresentHonorSuccess);
        });

    /// <summary>
    /// Writes the demand in brackets: a rank title for ProofStrength, the bare demand such as (50)
    /// for a HonorType other than 0, else progress such as (0/50). The last form reads CurTimes,
    /// which must be set before the call.
    /// </summary>
    public static void GenerateCurDemaonTimesStr(PlayerHonorData honour, HonorLevel level)
    {
        if (honour.HonorEvent == HonorEvent.ProofStrength)
            level.CurDemandTimesStr = $"({GetRankTitle()})";
        else if (honour.HonorType != 0)
            level.CurDemandTimesStr = string.Create(CultureInfo.InvariantCulture, $"({level.DemandTimes})");
        else
            level.CurDemandTimesStr = string.Create(CultureInfo.InvariantCulture, $"({level.CurTimes}/{level.DemandTimes})");
    }

    /// <summary>Ranks have no titles yet.</summary>
    public static string GetRankTitle() => "";

    /// <summary>
    /// Notes every honour at level -1, which stands for unearned; the card's answer calls it in
    /// place of ListHonours.
    /// </summary>
    private static void RememberHonours()
    {
        var data = DataManager.GameData;
        data.ClearMainPlayerHonorOldData();
        foreach (var honour in data.HonorConfig)
            data.Add(new MainPlayerHonorOldData { Id = honour.Id, CurLevel = -1 });
    }

    private static void ListHonours()
    {
        var data = DataManager.GameData;
        data.ClearPlayerHonorData();
        foreach (var row in data.HonorConfig)
        {
            // An unearned honour still shows the icon of its first level, and one without levels
            // gets an empty name.
            var honour = new PlayerHonorData
            {
                Id = row.Id,
                NameId = row.NameId,
                HonorEvent = row.HonorEvent,
                HonorType = row.HonorType,
                Sort = row.Sort,
                PresentIndex = -1,
                CurLevel = -1,
                CurLevelIcon = row.HonorLevel.Count > 0 ? row.HonorLevel[0].HonorIcon : "",
            };
            // The levels are the table's own.
            foreach (var level in row.HonorLevel)
            {
                (level.CurTimes, level.GainTime) = (0, "");
                // The level object is shared with HonorConfig, so these writes reach the table as
                // well. CurTimes is therefore set back before the text is made from it.
                GenerateCurDemaonTimesStr(honour, level);
                honour.HonorLevel.Add(level);
            }
            data.Add(honour);
        }
        // Earned honours come before unearned ones, and within each group Sort decides. Levels 2
        // and 0 are both earned, so Sort orders them; 0 against -1 puts the 0 first.
        StableSort.Sort(data.PlayerHonorData, static (a, b) =>
            a.CurLevel >= 0 == b.CurLevel >= 0 ? a.Sort.CompareTo(b.Sort) : b.CurLevel.CompareTo(a.CurLevel));
    }
}
