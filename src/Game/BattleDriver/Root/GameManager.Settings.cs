namespace ZyQ;

/// <summary>What the template of the root sets.</summary>
public partial class GameManager
{
    [Authored] public PoolConfigs poolConfigs;
    [Authored] public ResourcesSystem resSystem;

    // Connection
    [Authored] public bool isBattleUseKcp = true;
    [Authored] public bool DebugMessage;
    [Authored] public bool immediatelySendCommond;
    [Authored] public int ReconnectGameServerWaitTime = 20;
    [Authored] public int ReconnectBattleServerWaitTime = 20;
    [Authored] public int MaxReconnectBattleServerTimes = 3;
    [Authored] public float recvFrameTimeOut = 15;

    // Practice and records
    [Authored] public bool spawnAIPlayer;
    [Authored] public bool enablePlayerAI = true;
    [Authored] public bool recordBattle = true;
    [Authored] public string mainPlayerTestAIAsset;
    [Authored] public string otherPlayerTestAIAsset;
    [Authored] public int playerCount = 2;
    [Authored] public bool isRedCamp = true;
    [Authored] public float replaySpeed = 1;
    [Authored] public int forceCurTutorialStage = -1;

    // Steering
    [Authored] public bool dragMove = true;
    [Authored] public bool clickMove;
    [Authored] public bool mainPlayerImmediatelyStop = true;
    [Authored] public bool enableCancelSkill = true;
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
    [Authored] public bool isMainCameraHang = true;
    [Authored] public float mainCameraFollowSpeed = 5;

    // Battle and its end
    [Authored] public bool isMainTowerAttack = true;
    [Authored] public int countDownCount = 5;
    [Authored] public float delayShowSettleDuration = 5;
    [Authored] public float delayShowBattleResultDuration = 2;
    [Authored] public int battleResultEffectPosY = 100;
    [Authored] public int battleResultEffectPosZ = 200;
    [Authored] public float delayShowSettleDurationFR = 7;
    [Authored] public float delayShowBattleResultDurationFR = 1;

    // Display
    [Authored] public float barInterval = 0.1f;
    [Authored] public float barAmount = 0.05f;
    [Authored] public float barDelay = 0.15f;
    [Authored] public float heroHpHigh = 0.5f;
    [Authored] public float heroHpLowest = 0.3f;
    [Authored] public bool showHurtText = true;
    [Authored] public bool showMapEffect = true;
    [Authored] public bool enableMinimapVisible = true;
    [Authored] public bool enableDrawLine = true;

    // Tests
    [Authored] public bool enableMainPlayerAI;
    [Authored] public bool fastRunOverBattle;
    [Authored] public int fastRunOverBattleSpeed = 5;
    [Authored] public bool fastRunOverBattlePureLogic;
    [Authored] public bool enableLog;
    [Authored] public bool enableProfiler;
    [Authored] public bool enableSkillNoCD;
    [Authored] public bool simulateNetDelayJitter;
    [Authored] public Vec2 simulateNetDelayJitterRange;
    [Authored] public Vec2 simulateNetDelayJitterTimeRange;
    [Authored] public bool simulateAccumGameFrame;
    [Authored] public Vec2 simulateAccumGameFrameTimeRange;
}
