import { $apis } from "@/apis";
import { useRecord } from "@/common/loading";
import { reportRead } from "@/common/readReports";
import { onLoad, reportProgramError, usePage } from "@/kit";

/** The course that the page was opened with; opening it is reading it. */
export function useReadCourse() {
  const { id = "" } = usePage().options;
  const course = useRecord(async () => (await $apis.getCourseDetailApi({ id })).data);
  onLoad(() => {
    reportRead(id).catch(reportProgramError);
    void course.reload();
  });
  return course;
}
