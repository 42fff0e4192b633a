using System.Collections;
using Nexo;
using Zarn.QX4;

namespace Zarn;

/// <summary>
/// Plays a queue of camera clips for the scripts, one for each <see cref="PlayNext"/>. A clip moves the child "Actor", which carries the movie
/// camera. "DramaAnimEvt" is broadcast for a clip's fades and caption, and "MovieCameraAnimFinishClip" at its end.
/// </summary>
public class MovieCameraAnimator : SceneBehaviour
{
    const int LastClipIndex = 2; // clips are numbered as if every film had three
    const float FadeInSeconds = 1;

    static MovieCameraAnimator? inst;

    readonly Queue<string> clipQueue = [];
    readonly List<UnitManager> hiddenPlanes = [];
    ClipPlayer? animation;
    Transform? actor;
    Transform? bindTrans;
    DramaAnimClipAttr? timing; // of the playing clip; null when the table has none

    /// <summary>Set it if the cutscene has its own planes. The real Blue planes are then hidden from the first clip on.</summary>
    public bool HasMovieFly;

    public static MovieCameraAnimator Inst => inst.Exists() ? inst : new WorldObject(nameof(MovieCameraAnimator)).AddComponent<MovieCameraAnimator>();

    public ClipPlayer MyAnimation => animation.Exists() ? animation : animation = WorldObject.GetOrAddComponent<ClipPlayer>();

    public Transform Actor => actor.Exists() ? actor : actor = Transform.Find(nameof(Actor)).OrNull() ?? CreateActor();

    public bool IsPlaying => MyAnimation.IsPlaying;

    int ClipIndex => LastClipIndex - clipQueue.Count;

    public AnimationClip? GetAnimationClip(string name) => Loader.AnimationClipLoader(name);

    /// <summary>Sets the queue of clips.</summary>
    public void PrepareAnimQueue(List<string> names) => Prepare(names);

    /// <inheritdoc cref="PrepareAnimQueue(List{string})"/>
    public void PrepareAnimQueue(Queue<string> names) => Prepare(names);

    /// <inheritdoc cref="PrepareAnimQueue(List{string})"/>
    public void PrepareAnimQueue(string name) => Prepare([name]);

    /// <summary>True if there is a next clip and it can be loaded.</summary>
    public bool HasNext() => clipQueue.TryPeek(out var name) && GetAnimationClip(name).Exists();

    /// <summary>Plays the next clip. If one is still playing, it ends without its end event.</summary>
    /// <param name="bindTrans">The clip follows the position of this object.</param>
    /// <param name="target">The clip follows the position and rotation of this object.</param>
    public void PlayNext(Transform? bindTrans, UnitManager? target)
    {
        if (!clipQueue.TryDequeue(out var name)) return;
        this.bindTrans = bindTrans;
        Transform.SetPose(bindTrans.OrNull()?.Position ?? default, bindTrans.OrNull()?.Rotation ?? Quaternion.Identity);
        if (GetAnimationClip(name).OrNull() is not { } clip)
        {
            Log.Warning(name + " is not config ", this);
            return;
        }

        StopRoutines();
        TraceCameraUtil.ExitTraceCameraIfNeed();
        if (CameraManager.Inst.movieCamera.OrNull() is { } camera) Attach(camera.Transform, Actor);
        BattleManager.Inst.IsInMovie = true;
        CameraManager.Inst.ShowMovieCamera(true);

        MyAnimation.AddClip(clip, name);
        MyAnimation.Clip = clip;
        MyAnimation.Play(name);
        if (HasMovieFly && ClipIndex == 0) HideBluePlanes();
        Attach(Transform, target.OrNull()?.Transform);
        timing = DramaAnimationClipMgr.Inst.FindDramaAnimClipAttr(name);
        StartRoutine(FollowClip(MyAnimation.Current!));
    }

    /// <summary>Fades out and ends the whole cutscene. Does nothing between two clips.</summary>
    public void Skip()
    {
        if (!IsPlaying) return;
        clipQueue.Clear();
        StopRoutines();
        StartRoutine(FadeAndEnd(timing?.fadoutSustain ?? 0));
    }

    protected override void OnCreated()
    {
        if (inst.Exists())
            Engine.Destroy(WorldObject);
        else
            inst = this;
    }

    /// <summary>Detaches the movie camera, because the animator can be destroyed with the unit that it follows.</summary>
    protected override void OnDestroyed()
    {
        if (inst != this) return;
        inst = null;
        if (!CameraManager.Exist || !BattleManager.Exist || !actor.Exists() || CameraManager.Inst.movieCamera.OrNull()?.Transform.Parent != actor) return;
        BattleManager.Inst.IsInMovie = false;
        CameraManager.Inst.UnShowMovieCamera(false, null);
    }

    protected override void OnLateUpdate()
    {
        if (IsPlaying && bindTrans.Exists()) Transform.Position = bindTrans.Position;
    }

    [ResetState]
    static void Reset() => inst = null;

    static void Attach(Transform child, Transform? parent)
    {
        child.SetParent(parent);
        TransformHelper.ResetTf(child);
    }

    static void Announce(DramaAnimEvtType type) => Messenger<int>.Broadcast("DramaAnimEvt", (int)type, MessengerMode.DontRequireListener);

    static void AnnounceClipEnd() => Messenger.Broadcast("MovieCameraAnimFinishClip", MessengerMode.DontRequireListener);

    static List<(DramaAnimEvtType Type, float Time)> EventsOf(DramaAnimClipAttr? clip) => clip == null ? [] :
    [
        (DramaAnimEvtType.StartFadein, clip.startFadein),
        (DramaAnimEvtType.FinishFadein, clip.startFadein + clip.fadeinSustain),
        (DramaAnimEvtType.StartDisplayMsg, clip.startDisplayMsg),
        (DramaAnimEvtType.StartFadeout, clip.startFadeout),
        (DramaAnimEvtType.FinishFadeout, clip.startFadeout + clip.fadoutSustain),
    ];

    static void EndFilm()
    {
        CameraManager.Inst.UnShowMovieCamera(true, null);
        BattleManager.Inst.IsInMovie = false;
        FadeControl.Inst.Fadein(FadeInSeconds);
    }

    Transform CreateActor()
    {
        var actor = new WorldObject(nameof(Actor)).Transform;
        Attach(actor, Transform);
        return actor;
    }

    void Prepare(IEnumerable<string> names)
    {
        clipQueue.Clear();
        foreach (var name in names) clipQueue.Enqueue(name);
    }

    IEnumerator FollowClip(ClipState clip)
    {
        var pending = EventsOf(timing);
        while (IsPlaying)
        {
            FireDue(pending, clip.Time);
            yield return null;
        }

        if (HasMovieFly)
        {
            Attach(Transform, null);
            if (GameModeHelper.IsCampaignMode(BattleContext.GameMode) && ClipIndex is 1 or 2) ResetAllBluePlanes(needResetCoord: true);
        }

        if (clipQueue.Count == 0)
        {
            if (hiddenPlanes.Count > 0) ResetAllBluePlanes(needResetCoord: false);
            EndFilm();
        }

        AnnounceClipEnd();
    }

    void FireDue(List<(DramaAnimEvtType Type, float Time)> pending, float clipTime)
    {
        for (var i = 0; i < pending.Count; i++)
        {
            var (type, time) = pending[i];
            if (time > clipTime) continue;
            pending.RemoveAt(i--);
            if (type == DramaAnimEvtType.StartFadein) FadeControl.Inst.Fadein(timing!.fadeinSustain);
            if (type == DramaAnimEvtType.StartFadeout) FadeControl.Inst.Fadeout(timing!.fadoutSustain);
            Announce(type);
        }
    }

    IEnumerator FadeAndEnd(float seconds)
    {
        var end = Time.Now + seconds;
        FadeControl.Inst.Fadeout(seconds);
        Announce(DramaAnimEvtType.StartFadeout);
        do yield return null; while (Time.Now < end);
        Announce(DramaAnimEvtType.FinishFadeout);
        yield return null;

        MyAnimation.Stop();
        ResetAllBluePlanes(needResetCoord: false);
        EndFilm();
        AnnounceClipEnd();
    }

    void HideBluePlanes()
    {
        hiddenPlanes.AddRange(BattleContext.GetAllUnits().Where(unit => unit.OrNull() is { UnitType: UnitType.Plane, Camp: Camp.Blue }));
        foreach (var plane in hiddenPlanes) plane.WorldObject.SetActive(false);
    }

    /// <summary>Puts the blue planes back after a film. Offline planes have no birth points, so they return to where they were hidden.</summary>
    void ResetAllBluePlanes(bool needResetCoord)
    {
        foreach (var unit in BattlefieldMgr.Exist ? BattlefieldMgr.Inst.AllUnits : [])
            if (needResetCoord && unit.OrNull() is { UnitType: UnitType.Plane, Camp: Camp.Blue, IsAlive: true })
                unit.Bridge?.ResetToBornCoord();

        foreach (var plane in hiddenPlanes)
            if (plane.Exists() && plane.Action!.HP > 0)
                plane.WorldObject.SetActive(true);

        hiddenPlanes.Clear();
    }
}
