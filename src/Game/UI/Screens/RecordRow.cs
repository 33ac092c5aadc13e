/*
 * Fills one row with a kept battle and answers its two buttons. Show stores the file name and the
 * callback, and the handlers added in OnStart read them only at the tap, so Show has to come
 * before any tap. Deleting asks first, removes the record, then tells the list that owns the row.
 */
namespace ZyQ;

/// <summary>A battle that can be watched again.</summary>
public class RecordRow : Component
{
    private const int DeleteText = 186;

    [Authored] public Image head;
    [Authored] public Text heroName;
    [Authored] public Image modeSign;
    [Authored] public Text modeName;
    [Authored] public Text time;
    [Authored] public Button watch;
    [Authored] public Button delete;

    private string fileName;
    private Action deleted;

    public void Show(ReplayInfo record, Action whenDeleted)
    {
        fileName = record.battleRecordFileName;
        deleted = whenDeleted;
        var hero = DataManager.GameData.GetHeroInfoById(record.heroId);
        GameArt.Show(head, GameArt.Head(hero));
        Languages.Follow(heroName, hero?.NameId ?? 0);
        var (sign, name) = FightSigns.Of(record.gameMode);
        GameArt.Show(modeSign, GameArt.Mode(sign));
        Languages.Follow(modeName, name);
        // yyyy-MM-dd-HH:mm:ss without its seconds.
        time.Value = record.saveTime.Length >= 16 ? $"{record.saveTime[..10]}   {record.saveTime[11..16]}" : record.saveTime;
    }

    protected override void OnStart()
    {
        watch.Clicked.Add(Watch);
        delete.Clicked.Add(() => Common_Tips.ShowTips(CommonTipsType.Common_CancelOK, default, 0, Lang.Text(DeleteText), 0, isSure =>
        {
            if (!isSure)
                return;
            GameManager.Ins.DeteleBattleRecord(fileName);
            // RecordsScreen passes its ShowRows here, which destroys this row and builds new ones,
            // so nothing after this call may use the row.
            deleted();
        }));
    }

    private void Watch()
    {
        // ReplayBar changes this shared speed, so it goes back to 1 before the replay is started.
        GameManager.Ins.replaySpeed = 1;
        UIEventSystem.DispachEvent(ZyQUIEvent.StartReplay, fileName);
    }
}
