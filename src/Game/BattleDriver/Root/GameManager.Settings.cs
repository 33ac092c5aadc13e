namespace ZyQ;

/// <summary>What the template of the root sets.</summary>
public partial class GameManager
{
    [Authored] public PoolConfigs poolConfigs;
    [Authored] public ResourcesSystem resSystem;

    // Connection
    /// <summary>Battles begin over datagrams; off, over TCP.</summary>
    [Authored] public bool isBattleUseKcp = true;
    /// <summary>Logs every message.</summary>
    [Authored] public bool DebugMessage;
    /// <summary>Orders leave at once; off, with the next step.</summary>
    [Authored] public bool immediatelySendCommond;
    /// <summary>Seconds before each new try.</summary>
    [Authored] public int ReconnectGameServerWaitTime = 20;
    /// <summary>Seconds before each new try.</summary>
    [Authored] public int ReconnectBattleServerWaitTime = 20;
    [Authored] public int MaxReconnectBattleServerTimes = 3;
    /// <summary>Seconds without a frame until the connection counts as lost.</summary>
    [Authored] public float recvFrameTimeOut = 15;

    // Practice and records
    /// <summary>Fills practice with bots.</summary>
    [Authored] public bool spawnAIPlayer;
    /// <summary>Bots think; off, they stand about.</summary>
    [Authored] public bool enablePlayerAI = true;
    [Authored] public bool recordBattle = true;
    /// <summary>The trees of a practice with bots of one's own.</summary>
    [Authored] public string mainPlayerTestAIAsset;
    [Authored] public string otherPlayerTestAIAsset;
    /// <summary>Heroes in each camp of a practice.</summary>
    [Authored] public int playerCount = 2;
    /// <summary>The player's camp in a practice.</summary>
    [Authored] public bool isRedCamp = true;
    /// <summary>1 is as it was played.</summary>
    [Authored] public float replaySpeed = 1;
    /// <summary>Takes the place of the account's own; -1 doesn't.</summary>
    [Authored] public int forceCurTutorialStage = -1;

    // Steering
    /// <summary>How one walks about the town: by the stick, or to where one taps.</summary>
    [Authored] public bool dragMove = true;
    [Authored] public bool clickMove;
    [Authored] public bool mainPlayerImmediatelyStop = true;
    /// <summary>An aim can be taken back.</summary>
    [Authored] public bool enableCancelSkill = true;
    /// <summary>The stick looks round the map while the hero is down.</summary>
    [Authored] public bool isMoveCameraAfterDead = true;
    [Authored] public float isMoveCameraAfterDeadSpeed = 0.5f;
    [Authored] public CameraBounds moveCameraAfterDeadRange = new(500, 500, 2100, 2100);

    // Drawn movement
    [Authored] public bool playerMoveSmooth = true;
    [Authored] public bool immediateDir = true;
    [Authored] public float netDelayThreshold = 0.3f;
    [Authored] public bool playWalkAnimOnSmoothRenderPos = true;
    [Authored] public float playerMoveSmoothThreshold = 1;
    [Authored] public bool mainPlayerRotateTransition;
    [Authored] public float externMoveDistance = 3;
    [Authored] public float mainPlayerRotateMaxTime = 0.1f;
    [Authored] public float mainPlayerRotateMinTime = 0.05f;
    [Authored] public float mainPlayerRotateMinAnimTime = 0.05f;
    [Authored] public bool isPreMoveOnMainPlayerFirstMove = true;
    [Authored] public float moveStartLerpCoff = 1;
    [Authored] public float skillMoveLerpCoff = 0.01f;

    /// <summary>X below 32 drawn frames a second, Y from there on.</summary>
    [Authored] public Vec2 skillRotateLerpCoff = new(1, 1);

    /// <summary>X below 32 drawn frames a second, Y from there on.</summary>
    [Authored] public Vec2 skillExternMoveDistance;

    [Authored] public float catchPathDistance = 1;

    // Camera
    /// <summary>Fixed to the hero; off, it follows him.</summary>
    [Authored] public bool isMainCameraHang = true;
    [Authored] public float mainCameraFollowSpeed = 5;

    // Battle and its end
    /// <summary>Towers shoot.</summary>
    [Authored] public bool isMainTowerAttack = true;
    [Authored] public int countDownCount = 5;
    /// <summary>Seconds from the end of play to the settlement, and to the word that it is won or lost.</summary>
    [Authored] public float delayShowSettleDuration = 5;
    [Authored] public float delayShowBattleResultDuration = 2;
    /// <summary>Where that word stands before the camera.</summary>
    [Authored] public int battleResultEffectPosY = 100;
    [Authored] public int battleResultEffectPosZ = 200;
    /// <summary>The same in the force rite.</summary>
    [Authored] public float delayShowSettleDurationFR = 7;
    [Authored] public float delayShowBattleResultDurationFR = 1;

    // Display
    [Authored] public float barInterval = 0.1f;
    [Authored] public float barAmount = 0.05f;
    [Authored] public float barDelay = 0.15f;
    /// <summary>Shares of the hit points below which a bar changes its colour.</summary>
    [Authored] public float heroHpHigh = 0.5f;
    [Authored] public float heroHpLowest = 0.3f;
    [Authored] public bool showHurtText = true;
    [Authored] public bool showMapEffect = true;
    /// <summary>Enemies whom a friend sees are on the minimap.</summary>
    [Authored] public bool enableMinimapVisible = true;
    [Authored] public bool enableDrawLine = true;

    // Tests
    /// <summary>A bot plays for the player.</summary>
    [Authored] public bool enableMainPlayerAI;
    /// <summary>Matches run through, so many times as fast.</summary>
    [Authored] public bool fastRunOverBattle;
    [Authored] public int fastRunOverBattleSpeed = 5;
    [Authored] public bool fastRunOverBattlePureLogic;
    /// <summary>Writes what each step did to a file.</summary>
    [Authored] public bool enableLog;
    [Authored] public bool enableProfiler;
    [Authored] public bool enableSkillNoCD;
    [Authored] public bool simulateNetDelayJitter;
    [Authored] public Vec2 simulateNetDelayJitterRange;
    [Authored] public Vec2 simulateNetDelayJitterTimeRange;
    [Authored] public bool simulateAccumGameFrame;
    [Authored] public Vec2 simulateAccumGameFrameTimeRange;
}
