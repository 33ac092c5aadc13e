namespace ZyQ;

/// <summary>Asks who wants into the guild whenever it comes into sight, so that a dot can tell of them. Nobody sees it waiting.</summary>
public class AsksForApplications : Component
{
    protected override void OnActivated()
    {
        if (Login.IsConnectedGameServer() && Login.guildData.curUserGuildID.Length > 0 && GuildRights.Has(JurisdictionType.ApplyList))
            UIEventSystem.DispachEvent(ZyQUIEvent.GuildInfoReq, false, 0);
    }
}
