using System.Globalization;

namespace ZyQ;

/// <summary>The guilds' page: one's own, or those that one could join.</summary>
public class GuildScreen : Component
{
    private const int Guilds = 1420;

    [Authored] public SceneObject own, others;
    [Authored] public Text title;
    [Authored] public GuildSign sign;
    [Authored] public GuildLimit limit;

    /// <summary>By which others find the guild.</summary>
    [Authored] public Text number;

    [Authored] public Text members;
    [Authored] public Text stars;
    [Authored] public Text words;
    [Authored] public TextField newWords;

    // For a guild that is to be founded.
    [Authored] public TextField newName;
    [Authored] public GuildSign newSign;

    /// <summary>What only those see who may change the guild's words.</summary>
    [Authored] public SceneObject[] forLeaders;

    /// <summary>The tab of those who want to come in, for whoever decides about them.</summary>
    [Authored] public SceneObject applications;

    // What the fields were filled with last: the player's own changes stay until he saves them.
    private string shownWords;
    private int shownSign = -1;

    private static GuildData Mine => Login.guildData;

    protected override void OnActivated()
    {
        (shownWords, shownSign) = (null, -1);
        Refresh();
    }

    [Scripted]
    public void Refresh()
    {
        bool isMember = Mine.curUserGuildID.Length > 0;
        own.SetActive(isMember);
        others.SetActive(!isMember);
        if (!isMember)
        {
            Languages.Follow(title, Guilds);
            newSign.Show(newSign.Sign, true);
            return;
        }
        // The guild's own name follows no language.
        if (title.Get<LocalisedLabel>() is { } label && label.Alive() is not null)
            label.Term = "";
        title.Value = Mine.curUserGuildName;
        number.Value = $"# {Mine.curUserGuildID}";
        members.Value = string.Create(CultureInfo.InvariantCulture, $"{DataManager.GameData.GuildMembers.Count}/{DataManager.Constant.MaxGuildPlayer}");
        int sum = 0;
        foreach (var member in DataManager.GameData.GuildMembers)
            sum += member.HonorStar;
        stars.Value = string.Create(CultureInfo.InvariantCulture, $"★ {sum}");
        words.Value = Mine.curUserDeclaration;
        bool leads = GuildRights.Has(JurisdictionType.GuildBase);
        words.SetActive(!leads);
        if (!newWords.IsFocused && shownWords != Mine.curUserDeclaration)
            newWords.Value = shownWords = Mine.curUserDeclaration;
        if (shownSign != Mine.curUserGuildIconId || !leads)
            sign.Show(shownSign = Mine.curUserGuildIconId, leads);
        limit.SetActive(GuildRights.Has(JurisdictionType.Recruit));
        limit.Show(Mine.joinGuildNeedHonor);
        foreach (var part in forLeaders)
            part.SetActive(leads);
        applications.SetActive(GuildRights.Has(JurisdictionType.ApplyList));
    }

    /// <summary>Guilds that have refused say nothing: the server names those that still think about it.</summary>
    [Scripted]
    public void AskForApplications()
    {
        Mine.applyGuildIds.Clear();
        UIEventSystem.DispachEvent(ZyQUIEvent.GetApplyListReq, GameManager.Ins.loginServerID);
    }

    /// <summary>The country stays.</summary>
    [Scripted]
    public void Save() => UIEventSystem.DispachEvent(ZyQUIEvent.GuildModifyInfoReq, Mine.curUserCountryId, sign.Sign, newWords.Value.Trim());

    /// <summary>At home where its founder is.</summary>
    [Scripted]
    public void Found() => UIEventSystem.DispachEvent(ZyQUIEvent.GuildCreateReq, newName.Value.Trim(), Login.country, newSign.Sign);
}
