import { $apis } from "@/apis";
import { useRecord } from "@/common/loading";
import { reportRead } from "@/common/readReports";
import { onLoad, reportProgramError, usePage } from "@/kit";

/** Loads the course in the page's query and reports it as read. */
export function useReadCourse() {
  const { id = "" } = usePage().options;
  const course = useRecord(async () => (await $apis.getCourseDetailApi({ id })).data);
  onLoad(() => {
    reportRead(id).catch(reportProgramError);
    void course.reload();
  });
  return course;
}
