using Zarn.QX4;

namespace Zarn;

public partial class FlyController
{
    const float OpeningSpeed = 120;

    /// <summary>Called once, when all nodes are connected.</summary>
    public void DoStart()
    {
        speedingEffect = new SpeedingEffectQX(Keeper);
        EnergyProvider = new EnergyProviderQX();
        flySystem.Init(this);
        balanceSystem.Init(this);
        pilotSystem.Init(this);
        followSystem.Init(this);
        powerSystem.Init(this);
        aeroManager.Init(this, aero);

        inputSystem.Init(WorldObject);
        inputSystem.SetNeutralVector();
        FlightAcceleration.BindInputSystem(inputSystem);
        dfmStateMachine = GetComponent<DFMStateMachine>();
        EnergyProvider.Init(WorldObject);

        if (BattleContext.GameMode == GameMode.NEXO_ESCORTAIRBUS) (IsFlyingInMovie, FlyingInMovieSpeed) = (AirbusControl.IsOpening, OpeningSpeed);

        CanTakeoffOrLand = TolCtrl.Exists();
        InControlling = !CanTakeoffOrLand;
        if (!CanTakeoffOrLand) return;
        TolCtrl!.Init();
        if (BattleContext.GameMode != GameMode.CareerR) return;
        DropControl(0, landing: false);
        powerSystem.currentSpeed = 0;
    }

    /// <summary>Updates the flight for one frame.</summary>
    public void DoUpdate()
    {
        if (IsFlyingInMovie)
        {
            planeTrans.Translate(new Vector3(0, 0, FlyingInMovieSpeed * Time.SmoothDelta));
            if (!AirbusControl.IsOpening) (IsFlyingInMovie, FlyingInMovieSpeed) = (false, 0);
            return;
        }

        inputSystem.SetParams(flyParams.sensitivity, flyParams.maxAcceleration, flyParams.inputSmoothCacheCnt);
        inputSystem.DoUpdate();
        currentAcceleration = inputSystem.GetInput();
        GrowLimits(Time.Delta);

        if (CanTakeoffOrLand && !InControlling)
        {
            TolCtrl!.DoUpdate();
            return;
        }

        if (!pilotSystem.isAutoPiloting)
            Fly();
        else if (aerobaticLastStep)
            aeroManager.Update(); // or the picture would stay askew until the pilot has the plane again

        if (DFMStateMachine.IsRunning && !isAerobatic && dfmStateMachine.Exists()) dfmStateMachine.UpdateOfDFMStateMachine();
        pilotSystem.AutoPilot();
        if (CanTakeoffOrLand && TolCtrl!.CanLand) DropControl(powerSystem.currentSpeed, landing: true);
    }

    /// <summary>Takes energy for speeding up, which ends when none is left.</summary>
    internal void CheckEnergy()
    {
        if (powerState != PowerState.SpeedUp || EnergyProvider.ReduceEnergy()) return;
        powerState = PowerState.Normal;
        if (TextManager.Exist) TextManager.Inst.ShowDFMTip(LanguageManager.GetValue("OutOfEnergy"));
    }

    void Fly()
    {
        if (powerOn)
        {
            CheckEnergy();
            powerSystem.Move(powerState);
        }

        StepManoeuvre();
        if (!IsInLoop)
        {
            flySystem.PlaneRotate(currentAcceleration, powerSystem.planeRotateSpeed);
            flySystem.ModelRotate(currentAcceleration, flyParams.modelRotateSpeedZ);
            followSystem.CameraFollow(currentAcceleration, powerState);
        }

        if (autoFindBalance && !isAerobatic) balanceSystem.KeepBalance(inputSystem.LeavesWingsAlone ? default : new Vector3(currentAcceleration, 0));
    }

    void StepManoeuvre()
    {
        if (isAerobatic && aerobaticFlag)
        {
            aerobaticFlag = false;
            aeroManager.Prepare();
        }

        if (isAerobatic || aerobaticLastStep) aeroManager.Update();
    }

    void GrowLimits(float delta)
    {
        var p = flyParams;
        cameraMaxPositionX = Grow(cameraMaxPositionX, p.cameraPositionXUpTime, p.cameraMaxPositionX);
        modelUpMaxAngleX = Grow(modelUpMaxAngleX, p.modelAngleUpTime, p.modelUpMaxAngleX);
        modelDownMaxAngleX = Grow(modelDownMaxAngleX, p.modelAngleUpTime * Ratio(p.modelDownMaxAngleX, p.modelUpMaxAngleX), p.modelDownMaxAngleX);
        cameraUpAngleX = Grow(cameraUpAngleX, p.cameraAngleUpTime, p.cameraUpAngleX);
        cameraDownAngleX = Grow(cameraDownAngleX, p.cameraAngleUpTime * Ratio(p.cameraDownAngleX, p.cameraUpAngleX), p.cameraDownAngleX);
        modelMaxAngleZ = Grow(modelMaxAngleZ, p.modelMaxAngleZ * p.modelMaxAngleZUpTime, p.modelMaxAngleZ);
        directionSmoothTime = Math.Clamp(directionSmoothTime - 0.1f * delta, MathF.Min(p.directionSmoothTime, SoftDirectionTime), SoftDirectionTime);

        float Grow(float limit, float rate, float full) => MathF.Max(0, MathF.Min(limit + rate * delta, full));

        static float Ratio(float a, float b) => b == 0 ? 0 : a / b;
    }
}
